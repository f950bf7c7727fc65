#include "game/content/loading/resource_configs.h"
#include "game/content/loading/resources_scene_loader.h"
#include "game/content/loading/scene_preparers.h"
#include "game/content/loading/scene_resources.h"
#include "game/frame/views/progress_view.h"
#include "tests/game/content/assets_by_hand.h"
#include "tests/game/content/loaded_resources.h"
#include "tests/game/heard_log.h"

namespace {

/// "+config/windows/Core" for each asset that is loaded, "-..." for each that is let go of.
struct ToldResources final : LoadedResources {
    std::string Told;
    std::string Missing;

    std::string Taken() { return std::exchange(Told, ""); }
    void ReleaseResource(const ResourceKey& key) override { Told += "-" + key.Text() + " "; }
    Task<Asset> GetItemAsync(ResourceKey key) override {
        Told += "+" + key.Text() + " ";
        co_return key.Text() == Missing ? Asset() : Asset(std::make_shared<const int>(1));
    }
};

struct Progress final : ILoadScreenProgressView {
    std::vector<float> Values;
    void SetProgress(float value) override { Values.push_back(value); }
    std::vector<float> Taken() { return std::exchange(Values, {}); }
};

struct Group final : IResourcesProvider {
    Group(ResourcesProviderType type, std::vector<AssetReference> references)
        : Type(type), References(std::move(references)) {}
    ResourcesProviderType ProviderType() const override { return Type; }
    Task<std::vector<AssetReference>> GetResources() override {
        if (Fails) throw std::runtime_error("no list");
        co_return References;
    }
    ResourcesProviderType Type;
    std::vector<AssetReference> References;
    bool Fails = false;
};

struct Composite final : BaseResourcesProviderComposite,
                         ICommonResourcesProviderComposite,
                         ICoreResourcesProviderComposite,
                         IMetaResourcesProviderComposite,
                         IGameEventsResourcesProviderComposite {
    explicit Composite(const std::vector<IResourcesProvider*>& groups) : BaseResourcesProviderComposite(groups) {}
};

/// Assets by letters: u is common, m belongs to the city, c and d to the levels, e to the events.
struct SceneLoading : AssetsByHand {
    HeardLog Lines;
    ToldResources Resources;
    ::Progress Progress;
    Group Ui{ResourcesProviderType::CommonUI, {{"u"}}}, City{ResourcesProviderType::MapTiles, {{"m"}}},
        Kitchen{ResourcesProviderType::KitchenCooking, {{"c"}, {"d"}, {"c"}, {""}}},
        Second{ResourcesProviderType::KitchenCooking, {{"never"}}}, // its group has come before
        Events{ResourcesProviderType::GameEvents, {{"e"}}};
    Composite Common{{&Ui}}, Core{{&Kitchen, &Second}}, Meta{{&City}}, GameEvents{{&Events}};
    ResourceCoreScenePreparer CorePreparer{Common, Core, {}};
    ResourceMetaScenePreparer MetaPreparer{Common, Meta, GameEvents, {}};
    ResourcesSceneLoader Loader{Resources, Progress};
    SignalBusFire<SceneResourceLoadSignal> Signals;
    ResourcesSceneFacade Facade{{&CorePreparer, &MetaPreparer}, Loader, Signals};
    std::string Ready;

    SceneLoading() {
        Signals.OnFire().Subscribe(
            this, [this](auto&, const SceneResourceLoadSignal& signal) { Ready += NameOf(signal.SceneType) + " "; });
    }
    std::string Load(SceneType scene, bool isSilent = false) {
        Run(Facade.LoadResources(scene, isSilent, [this] { Ready += "called "; }));
        return Resources.Taken();
    }
};

} // namespace

TEST_F(SceneLoading, LoadsWhatIsNewAndLetsGoOfTheOtherScenes) {
    EXPECT_EQ(Load(SceneType::Meta), "+u +m +e ");
    EXPECT_EQ(Progress.Taken(), (std::vector<float>{0, 1 / 3.0f, 2 / 3.0f, 1}));
    EXPECT_EQ(Load(SceneType::Core), "-m +c +d ");
    EXPECT_EQ(Load(SceneType::Core), ""); // the next level
    EXPECT_EQ(std::exchange(Ready, ""), "Meta called Core called Core called ");
    Progress.Taken();
    EXPECT_EQ(Load(SceneType::Meta, true), "-c -d +m "); // the events are still there
    EXPECT_TRUE(Progress.Taken().empty());
    EXPECT_TRUE(Loader.ContainResource("m"));
    EXPECT_FALSE(Loader.ContainResource("c"));
    EXPECT_EQ(Load(SceneType::Start), "");
    EXPECT_EQ(Lines.Count("Can't find preparer for:Start"), 1);
    EXPECT_EQ(Ready, "Meta called ");
}

TEST_F(SceneLoading, GoesOnWithoutWhatIsMissing) {
    Resources.Missing = "c";
    EXPECT_EQ(Load(SceneType::Core), "+u +c +d ");
    EXPECT_EQ(Progress.Taken().back(), 1);
    EXPECT_EQ(Load(SceneType::Core), "+c "); // tried again
    Ui.Fails = true;
    EXPECT_EQ(Load(SceneType::Meta), "-d +m +e ");
    EXPECT_EQ(Ready, "Core called Core called Meta called ");
}

TEST(ResourceConfigs, ListWhatAnEventAndAPartOfTheGameNeed) {
    GameEventsResourcesConfigAsset config;
    config.GameEventResourcesContainers = {{GameEventType::IceCream, {""}, {"pieces"}, {}},
                                           {GameEventType::PaintPictures, {"windows"}, {"pieces"}, {{"room"}, {""}}}};
    config.AltEventResourcesContainer.AllBindings = {{SceneType::Meta, {{"a"}, {""}}, {{"b"}}, {{"c"}, {""}}}};
    auto names = [](const std::vector<AssetReference>& references) {
        std::string text;
        for (const AssetReference& reference : references) text += reference.Id + ",";
        return text;
    };
    EXPECT_EQ(names(config.GetResourcesContainerForEvent(GameEventType::IceCream)->References()), "pieces,");
    EXPECT_EQ(names(config.GetResourcesContainerForEvent(GameEventType::PaintPictures)->References()),
              "windows,pieces,room,,");
    EXPECT_FALSE(config.GetWindowTypeBindings(GameEventType::CookieJar));
    EXPECT_EQ(names(config.AltEventResourcesContainer.References(SceneType::Meta)), "a,b,c,");
    EXPECT_EQ(names(config.AltEventResourcesContainer.GetWindowRef(SceneType::Meta)), "a,,");
    EXPECT_EQ(names(config.AltEventResourcesContainer.References(SceneType::Core)), "");
}
