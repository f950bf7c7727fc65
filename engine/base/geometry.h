// Points, colours and rectangles. On the screen and in the world x runs to the right and y runs up; a larger z lies
// farther away. Angles are degrees, counted against the clock.
#pragma once
#include <algorithm>
#include <cmath>

struct Vector2 {
    float X = 0, Y = 0;

    Vector2 operator+(Vector2 other) const { return {X + other.X, Y + other.Y}; }
    Vector2 operator-(Vector2 other) const { return {X - other.X, Y - other.Y}; }
    Vector2 operator*(Vector2 other) const { return {X * other.X, Y * other.Y}; }
    Vector2 operator*(float factor) const { return {X * factor, Y * factor}; }
    Vector2 operator/(float divisor) const { return {X / divisor, Y / divisor}; }
    Vector2 operator/(Vector2 other) const { return {X / other.X, Y / other.Y}; }
    Vector2 operator-() const { return {-X, -Y}; }
    Vector2& operator+=(Vector2 other) { return *this = *this + other; }
    Vector2& operator-=(Vector2 other) { return *this = *this - other; }
    bool operator==(const Vector2&) const = default;
};

struct Vector3 {
    float X = 0, Y = 0, Z = 0;

    Vector3() = default;
    Vector3(float x, float y, float z = 0) : X(x), Y(y), Z(z) {}
    Vector3(Vector2 point, float z = 0) : X(point.X), Y(point.Y), Z(z) {}
    Vector2 XY() const { return {X, Y}; }

    Vector3 operator+(Vector3 other) const { return {X + other.X, Y + other.Y, Z + other.Z}; }
    Vector3 operator-(Vector3 other) const { return {X - other.X, Y - other.Y, Z - other.Z}; }
    Vector3 operator*(float factor) const { return {X * factor, Y * factor, Z * factor}; }
    Vector3 operator/(float divisor) const { return {X / divisor, Y / divisor, Z / divisor}; }
    Vector3 operator-() const { return {-X, -Y, -Z}; }
    Vector3& operator+=(Vector3 other) { return *this = *this + other; }
    Vector3& operator-=(Vector3 other) { return *this = *this - other; }
    bool operator==(const Vector3&) const = default;
};

inline float Dot(Vector2 a, Vector2 b) { return a.X * b.X + a.Y * b.Y; }
inline float Length(Vector2 v) { return std::hypot(v.X, v.Y); }
inline float Length(Vector3 v) { return std::sqrt(v.X * v.X + v.Y * v.Y + v.Z * v.Z); }
inline float Distance(Vector2 a, Vector2 b) { return Length(b - a); }
inline float Distance(Vector3 a, Vector3 b) { return Length(b - a); }
inline float Lerp(float a, float b, float t) { return a + (b - a) * t; }
inline Vector2 Lerp(Vector2 a, Vector2 b, float t) { return a + (b - a) * t; }
inline Vector3 Lerp(Vector3 a, Vector3 b, float t) { return a + (b - a) * t; }

/// Red, green, blue and alpha from 0 to 1; the colour is not multiplied by its alpha.
struct Color {
    float R = 1, G = 1, B = 1, A = 1;

    Color operator*(Color other) const { return {R * other.R, G * other.G, B * other.B, A * other.A}; }
    Color WithAlpha(float alpha) const { return {R, G, B, alpha}; }
    bool operator==(const Color&) const = default;
};
inline Color Lerp(Color a, Color b, float t) {
    return {Lerp(a.R, b.R, t), Lerp(a.G, b.G, t), Lerp(a.B, b.B, t), Lerp(a.A, b.A, t)};
}

/// An upright rectangle, from its lower left to its upper right corner.
struct Rect {
    Vector2 Min, Max;

    static Rect OfSize(Vector2 corner, Vector2 size) { return {corner, corner + size}; }
    static Rect Around(Vector2 centre, Vector2 size) { return {centre - size / 2, centre + size / 2}; }

    float Width() const { return Max.X - Min.X; }
    float Height() const { return Max.Y - Min.Y; }
    Vector2 Size() const { return Max - Min; }
    Vector2 Centre() const { return (Min + Max) / 2; }
    /// The point at these shares of width and height: (0, 0) is the lower left corner.
    Vector2 At(Vector2 share) const { return Min + Size() * share; }
    bool IsEmpty() const { return Max.X <= Min.X || Max.Y <= Min.Y; }
    bool Contains(Vector2 point) const {
        return point.X >= Min.X && point.X <= Max.X && point.Y >= Min.Y && point.Y <= Max.Y;
    }
    bool Overlaps(const Rect& other) const {
        return Min.X < other.Max.X && other.Min.X < Max.X && Min.Y < other.Max.Y && other.Min.Y < Max.Y;
    }
    Rect CutBy(const Rect& other) const {
        return {{std::max(Min.X, other.Min.X), std::max(Min.Y, other.Min.Y)},
                {std::min(Max.X, other.Max.X), std::min(Max.Y, other.Max.Y)}};
    }
    Rect Including(Vector2 point) const {
        return {{std::min(Min.X, point.X), std::min(Min.Y, point.Y)},
                {std::max(Max.X, point.X), std::max(Max.Y, point.Y)}};
    }
    /// The one around both.
    Rect Including(const Rect& other) const { return Including(other.Min).Including(other.Max); }
    Rect MovedBy(Vector2 way) const { return {Min + way, Max + way}; }
    bool operator==(const Rect&) const = default;
};

/// Moves, turns and scales points: x' = A x + C y + X, y' = B x + D y + Y.
struct Affine {
    float A = 1, B = 0, C = 0, D = 1, X = 0, Y = 0;

    static Affine Of(Vector2 position, float degrees, Vector2 scale) {
        if (degrees == 0) return {scale.X, 0, 0, scale.Y, position.X, position.Y};
        float radians = degrees * 0.017453292519943295f;
        float cosine = std::cos(radians), sine = std::sin(radians);
        return {cosine * scale.X, sine * scale.X, -sine * scale.Y, cosine * scale.Y, position.X, position.Y};
    }

    Vector2 operator*(Vector2 point) const { return {A * point.X + C * point.Y + X, B * point.X + D * point.Y + Y}; }
    /// Turns and scales a direction, without moving it.
    Vector2 Direction(Vector2 way) const { return {A * way.X + C * way.Y, B * way.X + D * way.Y}; }
    /// First the inner one, then this one.
    Affine operator*(const Affine& inner) const {
        return {A * inner.A + C * inner.B, B * inner.A + D * inner.B,     A * inner.C + C * inner.D,
                B * inner.C + D * inner.D, A * inner.X + C * inner.Y + X, B * inner.X + D * inner.Y + Y};
    }
    /// The upright rectangle around the place of another one.
    Rect Around(const Rect& area) const {
        Vector2 corner = *this * area.Min;
        return Rect{corner, corner}
            .Including(*this * area.Max)
            .Including(*this * Vector2{area.Min.X, area.Max.Y})
            .Including(*this * Vector2{area.Max.X, area.Min.Y});
    }
    float Determinant() const { return A * D - B * C; }
    /// The way back. Something scaled to nothing has none: all points then lead to its origin.
    Affine Inverse() const {
        float determinant = Determinant();
        if (determinant == 0) return {0, 0, 0, 0, 0, 0};
        Affine back{D / determinant, -B / determinant, -C / determinant, A / determinant, 0, 0};
        back.X = -(back.A * X + back.C * Y);
        back.Y = -(back.B * X + back.D * Y);
        return back;
    }
    bool operator==(const Affine&) const = default;
};
