using Marrowick.Engine;

namespace Marrowick.Game;

// What a shift is going to show is cloned ahead, one piece a frame.
public static partial class EntityAssetPoolerUtils
{
    private const int UsualClones = 4;

    /// <summary>Templates, and how many of each to keep ready.</summary>
    private static readonly (AssetPath Path, int Clones)[] s_VenuePools =
    [
        .. Shared(UsualClones, "StationLockedIndicator", "ActionDeniedIndicator"),
        .. Shared(1, "HandsFull"),

        (AssetInBundle.kStationTimer, UsualClones),
        .. Shared(24, "Supply", "SupplyWithPlate"),

        .. Shared(UsualClones, AssetInBundle.kCustomerPartyNames),
        (AssetInBundle.kParticleBurstEnterExitPath, UsualClones),
        (AssetInBundle.kIncreaseHappinessArea, UsualClones),

        .. Shared(UsualClones, "hearts_gain_anim", "hearts_lose_anim"),
        .. Shared(UsualClones, "customer_leaves_angry", "customer_leaves_happy"),

        .. Shared(UsualClones, "Loot", "HeartLoot", "CustomerTokenLoot", "flying_heart", "flying_customer_icon"),
        .. Shared(UsualClones, "flying_path_coin", "flying_path_heart", "flying_path_customer"),
        (new("bundle_common_ui", "FlyingCoin"), UsualClones),
        (new("bundle_common_ui", "DropGem"), 1),
        .. AssetInBundle.kLootCollectedPaths.Select(path => (path, UsualClones)),
    ];

    /// <summary>The time to ask for further pools; tells how many clones are usual.</summary>
    public static event Action<int> OnSetupVenuePools
    {
        add => GameState.Of<Listeners>().Pools += value;
        remove => GameState.Of<Listeners>().Pools -= value;
    }

    /// <summary>Once for each ability of each guest who is going to come.</summary>
    public static event Action<CharacterAbility> OnSetupVenueCharacterAbilityPools
    {
        add => GameState.Of<Listeners>().Abilities += value;
        remove => GameState.Of<Listeners>().Abilities -= value;
    }

    /// <returns>Whether the scene is a venue.</returns>
    public static bool SetupVenuePools(string sceneName)
    {
        Setup();
        if (!VenueSceneUtils.IsVenue(sceneName))
        {
            Pooler.Atlases.Clear();
            return false;
        }
        PurchasableComponentView.OnSetup -= PoolBoosts;
        PurchasableComponentView.OnSetup += PoolBoosts;
        Pooler.DelayPoolByTicks(1);
        Pooler.MaxRequestsPerTick = 1;
        Pooler.Prefabs.SetInstantiateInScene(sceneName);
        foreach (var (path, clones) in s_VenuePools)
            PoolIfShipped(path, clones);
        PoolIfShipped(VenueClientConfigManager.Instance.GetCustomerHappinessMeterPath(), 6);
        PoolIfShipped(AssetInBundle.CustomerRequestList, 1);
        PoolCharacterAssetsForCurrentLevel();
        InvokeUtils.ProtectedInvoke(GameState.Of<Listeners>().Pools, UsualClones);
        // Better now, behind the loading screen, than in the middle of the shift.
        Runtime.CollectGarbage();
        return true;
    }

    /// <summary>The scene in which the selected level is played.</summary>
    public static AssetPath GetSelectedVenue()
    {
        var id = LevelSelectionController.Instance.GetSelectedVenueId();
        if (VenueSceneUtils.SceneOf(id) is { } path)
            return path;
        var first = VenueSceneUtils.SceneOf(1)!.Value;
        DebugUtils.LogError($"EntityAssetPooler.GetSelectedVenue: Unsupported venue ID {id}. Defaulting to {first}");
        return first;
    }

    /// <summary>What flies when the player uses it.</summary>
    private static void PoolBoosts(ItemQuantity item)
    {
        if (item.GetBoost() is not { } boost)
            return;
        if (boost.HasEffect(BoostEffect.Type.SetHappinessPercent))
        {
            TryPoolAsync(AssetInBundle.kHappinessMicroboostProjectilePath, 1);
            TryPoolAsync(AssetInBundle.kHappinessMicroboostEffectPath, 1);
        }
        if (boost.HasEffect(BoostEffect.Type.SetAutoLeaveTime))
        {
            TryPoolAsync(VenueClientConfigManager.Instance.GetJetpackEffectAssetPath(), 1);
            TryPoolAsync(VenueClientConfigManager.Instance.GetJetpackProjectileAssetPath(), 1);
        }
    }

    private static void PoolCharacterAssetsForCurrentLevel()
    {
        if (LevelConfigController.Instance.CurrentStartResponse?.GetPartiesFromResponse() is not { } parties)
            return;
        var looks = CharacterAssetResolutionSelector.Instance;
        looks.SetNumUniqueCharactersInMemory(parties);
        var guests = parties.SelectMany(party => party.PartyData.members);
        foreach (var (id, count) in guests.CountBy(guest => guest.characterId))
        {
            if (looks.GetVenueAssetForCharacter(id) is not { } asset)
                continue;
            PoolIfShipped(asset.Path, count);
            foreach (var ability in CharacterDataUtils.GetCharacterAbilities(id))
                InvokeUtils.ProtectedInvoke(GameState.Of<Listeners>().Abilities, ability);
        }
    }

    /// <summary>A venue's bundles are open when it comes up, so what is not in them it does not have.</summary>
    private static void PoolIfShipped(AssetPath path, int clones)
    {
        if (DLCController.Instance.BundleQueue.Contains(path))
            Pooler.PoolAsync(path, clones);
    }

    private static IEnumerable<(AssetPath, int)> Shared(int clones, params string[] names) =>
        names.Select(name => (AssetInBundle.InGame(name), clones));

    private sealed class Listeners
    {
        public Action<int>? Pools;
        public Action<CharacterAbility>? Abilities;
    }
}
