// Configuration documents as designers write them (assets/documents): JSON, each named like its type of configuration.
// It is stored as it stands, but in one place a calendar can be written in short:
//
//     "Calendar": { "EveryWeek": [{ "Day": "Friday", "Hour": 8, "Days": 3 }],
//                   "FirstWeek": "2026-01-05", "Weeks": 520, "Names": ["Start", "End"] }
//
// becomes a list of periods, in UTC. With "InTurn": { "ChainId": ["meadow", "hills"] } each of them also has a ChainId.
#pragma once
#include "engine/data/json_document.h"

#include <string>

/// The text that is stored.
std::string MakeDocument(const JsonValue& json);
