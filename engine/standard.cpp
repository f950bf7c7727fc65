// Carries the precompiled standard headers.
