#include "tools/content/configuration.h"

#include "engine/data/files.h"
#include "engine/data/json.h"
#include "engine/device/assets.h"
#include "engine/device/font.h"
#include "engine/scene/template_reference.h"
#include "engine/ui/text_style.h"
#include "game/economy/shop_model.h"
#include "game/frame/scenes/scenes_config.h"
#include "game/frame/sound/sound_binding_config.h"
#include "game/names/game_event_type.h"
#include "game/tournament_boats/boat_configs.h"
#include "tools/content/files_below.h"
#include "tools/content/problems.h"

#include <set>

namespace fs = std::filesystem;

namespace {

/// Reads the record as ever, and then looks whether what it names is there.
template <class Record>
void AddCheck(JsonReader& reader, const std::function<bool(const Record&)>& isSound, const char* member,
              const char* kind) {
    reader.Add<Record>([=](const JsonReader& whole, const JsonValue& json, Record& record) {
        whole.ReadMembers(json, FieldsOf<Record>(), &record);
        if (!isSound(record))
            json.Member(member).Fail(fmt::format("there is no {} \"{}\"", kind, json.Member(member).AsText()));
        return true;
    });
}

/// Whoever pays real money must get something for it, and pay nothing else.
void CheckGemsShop(const JsonValue& json, const GemsShopConfig& shop, Assets& assets) {
    std::set<GemsShopItemType> items{GemsShopItemType::Offer, GemsShopItemType::PiggyBank}; // these give it themselves
    auto item = shop.Items.begin();
    for (JsonValue place : json.Member("Items")) {
        if (!items.insert(item->Type).second) place.Fail("there is another item of this type");
        if (item++->Reward.empty()) place.Fail("it gives nothing");
    }
    std::map<TradeContractType, TradeContractModel> contracts;
    for (const std::string& key : assets.KeysBelow("config/contracts/"))
        if (auto group = assets.LoadNow(key).Result().As<TradeShopContractsGroup>())
            for (const TradeContractModel& contract : group->Contracts)
                contracts.emplace(contract.TradeContractType, contract);
    std::set<std::string> ids;
    auto next = shop.Products.begin();
    for (JsonValue place : json.Member("Products")) {
        const InAppPurchaseModel& product = *next++;
        if (product.Id.empty()) place.Fail("a product needs an Id");
        if (!ids.insert(product.Id).second) place.Fail(fmt::format("there is another product \"{}\"", product.Id));
        if (product.BasePrice <= 0) place.Fail("a product needs a price");
        if (product.ContractType == TradeContractType::None) {
            if (!items.contains(product.ShopItemType)) place.Fail("no item of the shop has this type");
        } else if (auto contract = contracts.find(product.ContractType); contract == contracts.end()) {
            place.Fail("there is no such contract");
        } else if (!contract->second.RequiredProducts.empty()) {
            place.Fail("its contract has a price of its own");
        }
    }
}

/// Each kind of player has a bound, and whoever plays more a higher one.
void CheckBoatPlayers(const JsonValue& json, const TournamentBoatConfigAsset& config) {
    std::vector<TournamentBoatUserActivityType> kinds = ValuesOf<TournamentBoatUserActivityType>();
    JsonValue places = json.Member("ActivityDefs");
    if (places.Count() != kinds.size()) places.Fail("each kind of player stands here once");
    size_t i = 0;
    for (JsonValue place : places) {
        const TournamentBoatUserActivityDef& def = config.ActivityDefs[i];
        if (def.ActivityType != kinds[i]) place.Fail(fmt::format("here stands {}", NameOf(kinds[i])));
        if (i > 0 && def.MaxWins < config.ActivityDefs[i - 1].MaxWins)
            place.Fail(fmt::format("{} crossing with {}", NameOf(kinds[i - 1]), NameOf(kinds[i])));
        i++;
    }
}

/// A timed event that has its days needs the rest, too: the game would just go on without it.
void CheckTimedEvents(const fs::path& folder, Problems& problems) {
    auto eventsIn = [](const JsonValue& list, const char* member) {
        std::set<GameEventType> events;
        for (JsonValue one : list) {
            GameEventType type{};
            JsonReader(JsonDialect::Authored).ReadInto(one.Member(member), type);
            events.insert(type);
        }
        return events;
    };
    JsonDocument days = JsonDocument::OfFile(folder / "documents/RunParamsGameEvent.json");
    std::set<GameEventType> planned = eventsIn(days.Root().Member("_gameEventsRunningConfig"), "Name");
    auto check = [&](const JsonValue& list, const char* member, const char* without) {
        std::set<GameEventType> known = eventsIn(list, member);
        for (GameEventType type : planned)
            if (!known.contains(type))
                problems.Try([&] { list.Fail(fmt::format("{} is missing: {}", NameOf(type), without)); });
    };
    JsonDocument stages = JsonDocument::OfFile(folder / "documents/GameEventsStagesRewards.json");
    check(stages.Root().Member("GameEvents"), "Name", "without stages this event never begins");
    JsonDocument greetings = JsonDocument::OfFile(folder / "config/event-greetings.json");
    check(greetings.Root().Member("Scenarios"), "Name", "without greetings this event begins and ends in silence");
    JsonDocument resources = JsonDocument::OfFile(folder / "config/resources.json");
    check(resources.Root().Member("GameEventsResourcesProvider").Member("GameEventResourcesContainers"),
          "GameEventType", "without its catalogues of windows and pieces this event never begins");
}

/// The game would go on with a plain white text.
void CheckTextStyles(const JsonValue& json, const JsonValue& styles) {
    auto check = [&](const JsonValue& style) {
        if (!styles.Find(style.AsText())) style.Fail(fmt::format("there is no text style \"{}\"", style.AsText()));
    };
    if (json.Is(JsonKind::Object)) {
        if (JsonValue style = json.Find("Style")) check(style);
        if (JsonValue texts = json.Find("TextDifficultyViewElement"))
            for (JsonValue look : texts.Member("Looks")) check(look);
    }
    for (JsonValue inner : json) CheckTextStyles(inner, styles);
}

} // namespace

void CheckConfiguration(const fs::path& folder, Problems& problems) {
    Assets assets(folder.string());
    JsonDocument sounds = JsonDocument::OfFile((folder / "sounds/bindings.json").string());
    JsonReader reader(JsonDialect::Authored);
    reader.Add<TemplateReference>([&](const JsonReader&, const JsonValue& json, TemplateReference& reference) {
        reference.Name = json.AsText();
        if (reference && !assets.Exists("templates/" + reference.Name))
            json.Fail(fmt::format("there is no template \"{}\"", reference.Name));
        return true;
    });
    reader.Add<AssetReference>([&](const JsonReader&, const JsonValue& json, AssetReference& reference) {
        reference.Id = json.AsText();
        if (reference && !assets.Exists(reference.Key()))
            json.Fail(fmt::format("there is no asset \"{}\"", reference.Key()));
        return true;
    });
    AddCheck<SoundBinding>(
        reader, [&](const SoundBinding& sound) { return bool(sounds.Root().Find(sound.GroupName)); }, "GroupName",
        "group of sounds");
    AddCheck<ScenesConfigModel>(
        reader, [&](const ScenesConfigModel& scene) { return assets.Exists("templates/scenes/" + scene.SceneName); },
        "SceneName", "template of the scene");
    AddCheck<TextStyle>(
        reader, [](const TextStyle& style) { return Font::Get(style.Font).Name() == style.Font; }, "Font", "font");
    reader.Add<GemsShopConfig>([&](const JsonReader& whole, const JsonValue& json, GemsShopConfig& shop) {
        whole.ReadMembers(json, FieldsOf<GemsShopConfig>(), &shop);
        CheckGemsShop(json, shop, assets);
        return true;
    });
    reader.Add<TournamentBoatConfigAsset>(
        [](const JsonReader& whole, const JsonValue& json, TournamentBoatConfigAsset& config) {
            whole.ReadMembers(json, FieldsOf<TournamentBoatConfigAsset>(), &config);
            CheckBoatPlayers(json, config);
            return true;
        });
    for (const fs::path& file : FilesBelow(folder / "config", {".json"}))
        problems.Try([&] {
            std::string key = file.lexically_relative(folder).replace_extension().generic_string();
            if (!assets.Exists(key)) throw std::runtime_error(file.string() + ": nothing in the game reads this file");
            assets.Check(key, reader);
        });
    problems.Try([&] { CheckTimedEvents(folder, problems); });
}

void CheckTemplates(const fs::path& folder, Problems& problems) {
    JsonDocument styles = JsonDocument::OfFile((folder / "config/text-styles.json").string());
    for (const fs::path& file : FilesBelow(folder / "templates", {".json"}))
        problems.Try([&] {
            Templates::Read(ReadFile(file.string()), file.string());
            CheckTextStyles(JsonDocument::OfFile(file.string()).Root(), styles.Root());
        });
}
