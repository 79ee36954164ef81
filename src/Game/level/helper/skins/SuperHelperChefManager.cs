/*
 * Holds the outfits fetched from the server, with their store packages, and answers lookups by
 * outfit, venue or character skin. RefreshSuperHelperChefSkins sends the request, and OnRefreshed
 * fills the dictionary and both package lists before posting an update event. It also listens for
 * venue store responses, from construction until Destroy, to feature an outfit the player lacks.
 * Much of the game reaches it through SuperHelperChefUtil.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Outfits that make a venue's helper work faster, and the store packages that contain them.</summary>
public sealed class SuperHelperChefManager : ASingleton<SuperHelperChefManager>
{
    /// <summary>
    /// Keyed by superChefSkinId. The order matters because the lookups by venue and character skin
    /// return the first match.
    /// </summary>
    private readonly OrderedDictionary<int, SuperHelperChefSkin> m_SuperHelperChefSkins = [];
    private readonly List<StorePackage> m_StorePackages = [];
    private readonly List<StorePackage> m_StorePackagesForHud = [];

    public SuperHelperChefManager() => VenueStoreManager.OnVenueStoreResponse += OnVenueStoreResponse;

    /// <summary>Packages with outfits that the player does not own, for the venue of the running episode.</summary>
    public IReadOnlyList<StorePackage> StorePackagesForHud => m_StorePackagesForHud;

    /// <summary>
    /// A configuration that has not been loaded counts as the feature being off.
    /// </summary>
    public static bool IsSuperHelperChefFeatureAvailable() =>
        StaticConfigController.Instance.Config?.constants is { superHelperChefEnabled: true };

    public static bool AreAssetsLoaded() =>
        AssetRequirementSet.IsRequirementSetNameLoaded(AssetRequirementNames.kSuperHelperChefDLC);

    public override void ForgetPlayer() => m_SuperHelperChefSkins.Clear();

    public void RefreshSuperHelperChefSkins()
    {
        if (!IsSuperHelperChefFeatureAvailable())
            return;
        // A failed request is logged and leaves the outfits and packages as they were.
        SessionManager.Instance.ApiRequest(new GetSuperHelperChefsRequest(
            HttpUtils.IfSuccessful<GetSuperHelperChefsResponse>(
                (_, response) => OnRefreshed(response.superHelperChefSkins)),
            static (_, code, message) => Log.Warning(
                $"Getting superHelperChefSkins failed with code {code} and error: {message} ")));
    }

    public SuperHelperChefSkin? GetSuperHelperChefSkin(int superChefSkinId) =>
        Find(skin => skin.superChefSkinId == superChefSkinId);

    public SuperHelperChefSkin? GetSuperHelperChefSkinForVenue(int venueId) => Find(skin => skin.venue == venueId);

    /// <summary>
    /// Unlike the lookups through Find, this one does not require IsDefined.
    /// </summary>
    public SuperHelperChefSkin? GetSuperHelperChefSkinForCharacterSkin(int characterSkinId) =>
        m_SuperHelperChefSkins.Values.FirstOrDefault(skin => skin.characterSkinId == characterSkinId);

    public bool IsSuperHelperChefSkin(int superChefSkinId) => m_SuperHelperChefSkins.ContainsKey(superChefSkinId);

    /// <summary>Returns a percentage.</summary>
    public float GetSpeedIncreaseForSuperHelperChef(int superChefSkinId) =>
        superChefSkinId > 0 && IsSuperHelperChefFeatureAvailable()
            ? m_SuperHelperChefSkins.GetValueOrDefault(superChefSkinId)?.increaseInSpeed ?? 0
            : 0;

    /// <summary>
    /// The package must be among those of the latest refresh, not yet purchased, and its assets
    /// must be loaded. A null package gives false.
    /// </summary>
    public bool CanOpenIAPModalForStorePackage(StorePackage? package) =>
        package is { purchased: false } && AreAssetsLoaded() && m_StorePackages.Contains(package);

    /// <summary>
    /// Takes the package out of the HUD list at once, without waiting for the next refresh.
    /// </summary>
    public void StorePackagePurchased(StorePackage package, bool postEvent)
    {
        m_StorePackagesForHud.Remove(package);
        if (postEvent)
            SuperHelperChefDataUpdatedEvent.Post();
    }

    /// <summary>Features the outfit's package in the venue's store until the player owns it.</summary>
    public void OnVenueStoreResponse(VenueStoreResponse response)
    {
        var venueId = LevelSelectionController.Instance.GetSelectedVenueId();
        // The hero package stays untouched when the venue has no outfit, the outfit has no package
        // or the player owns it.
        if (GetSuperHelperChefSkinForVenue(venueId) is { StorePackage: { } package } skin
            && !SuperHelperChefDataUtil.IsSuperHelperChefSkinOwned(skin.superChefSkinId))
            response.OverrideHeroPackage(package);
    }

    public override void Destroy()
    {
        // Without this, the static event would keep the destroyed manager alive and go on calling
        // it.
        VenueStoreManager.OnVenueStoreResponse -= OnVenueStoreResponse;
        base.Destroy();
    }

    private SuperHelperChefSkin? Find(Func<SuperHelperChefSkin, bool> isMeant) =>
        m_SuperHelperChefSkins.Values.FirstOrDefault(skin => skin.IsDefined && isMeant(skin));

    private void OnRefreshed(SuperHelperChefSkin[] skins)
    {
        // The package lists are rebuilt from nothing, while outfits are added to the dictionary or
        // replaced by id.
        m_StorePackages.Clear();
        m_StorePackagesForHud.Clear();
        var episodeVenueId = EpisodeLevelUtils.GetActiveEpisodeVenueId();
        foreach (var skin in skins)
        {
            // Skin is null when the character skin id is not positive or the configuration does
            // not know it. Such an entry is logged and skipped, and the others still load.
            if (skin is not { StorePackage: { } package, Skin: not null })
            {
                DebugUtils.LogError($"A skin of the helper lacks its package or its look: {skin}");
                continue;
            }
            m_SuperHelperChefSkins[skin.superChefSkinId] = skin;
            m_StorePackages.Add(package);
            if (skin.venue == episodeVenueId && !SuperHelperChefDataUtil.IsSuperHelperChefSkinOwned(skin.superChefSkinId))
                AddForEpisode(package);
        }
        // Posted after the loop, so that handlers see complete lists.
        SuperHelperChefDataUpdatedEvent.Post();
    }

    /// <summary>Limits the package to the duration of the episode and shows it in the town's HUD.</summary>
    private void AddForEpisode(StorePackage package)
    {
        // Writes the season's dates into the package itself. Without a fully defined range the
        // package keeps its own dates and is still shown.
        if (EpisodeLevelUtils.GetTagForActiveEpisode() is { dateRange: { IsFullyDefined: true } season })
        {
            package.startDate = DateTimeUtils.GetUnixTimeInMillisecondsFromDateTime(season.startDate);
            package.endDate = DateTimeUtils.GetUnixTimeInMillisecondsFromDateTime(season.endDate);
        }
        m_StorePackagesForHud.Add(package);
    }
}
