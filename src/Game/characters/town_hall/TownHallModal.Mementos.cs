using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>
/// Shared queries of the pages about looks and keepsakes. The keepsake atlas stays loaded after the screen closes.
/// </remarks>
public sealed partial class TownHallModal
{
    private static AtlasLoad Atlas => GameState.Of<AtlasLoad>();

    private static AssetPath AtlasPath =>
        new(MementoDisplay.Bundle, AssetInBundle.QualitySpecificAtlas(AssetInBundle.kMementosAtlas));

    private static bool HasMementosAtlas => Atlas.MementoAtlas != null;

    private static bool HasAtlasFailed => Atlas.HasFailed;

    /// <param name="callback">
    /// Called when the atlas has loaded or failed to load; at once if it is already loaded.
    /// </param>
    public static void LoadMementosAtlas(Action? callback)
    {
        if (!Atlas.IsInProgress)
            Atlas.MementoAtlas = AssetPooler.Instance.Atlases.Get(AtlasPath);
        if (HasMementosAtlas)
        {
            InvokeUtils.ProtectedInvoke(callback);
            return;
        }
        Atlas.Callback += callback;
        if (Atlas.IsInProgress)
            return;
        Atlas.IsInProgress = true;
        AssetPooler.Instance.PoolAsync(new AssetPooler.PoolRequest(AtlasPath.bundle, AtlasPath.name, 1, (_, success) =>
        {
            (Atlas.HasFailed, Atlas.IsInProgress) = (!success, false);
            Atlas.MementoAtlas = AssetPooler.Instance.Atlases.Get(AtlasPath);
            var waiting = Atlas.Callback;
            Atlas.Callback = null;
            InvokeUtils.ProtectedInvoke(waiting);
        }));
    }

    /// <summary>Returns when a look expires, in server time.</summary>
    /// <returns>Milliseconds; −1 for never, and 0 when it is not available now.</returns>
    public static long GetEarliestExpirationTimeMS(MapItem? item)
    {
        if (item?.mapItemGroup is not { } group)
            return 0;
        if (MapManager.IsGroupStateOwned(group.id, item.id))
            return -1;
        var ends = item.mementoUnlockRequirements
            .Where(static wanted =>
                wanted.type == MementoUnlockType.specificMemento && !wanted.RequirementSatisfied())
            .Select(static wanted => wanted.GetMemento())
            .Where(static memento => memento is not null && memento.IsLimitedTime())
            .Select(static memento => memento!.IsValid(allowTease: true) ? memento.endDate : 0)
            .ToList();
        if (TagUtils.AreTagsTimeLimited(item.tags))
        {
            var now = ServerTimeController.Instance.GetServerDateTime();
            if (TagUtils.DetermineTimeTenseForTags(item.tags, now) != TimeTense.Present)
                return 0;
            if (TagUtils.DetermineNextEndDateForTags(item.tags, now, out var end))
                ends.Add(new DateTimeOffset(end).ToUnixTimeMilliseconds());
        }
        return ends.Count == 0 ? -1 : ends.Min();
    }

    public static bool IsExpired(MapItem? item) => HasPassed(GetEarliestExpirationTimeMS(item));

    public static bool HasPassed(long expiryTimeMS) =>
        expiryTimeMS >= 0 && ServerTimeController.Instance.GetServerTimeMS() >= expiryTimeMS;

    /// <summary>Shows the keepsakes that the look requires, and hides unused displays.</summary>
    public static void FillMementoDisplaysForMapItem(MapItem? item, MementoDisplay[]? displays)
    {
        if (item is null || displays is null)
            return;
        foreach (var (i, display) in displays.Index())
        {
            var wanted = item.mementoUnlockRequirements.ElementAtOrDefault(i);
            if (wanted is null)
                display.ClearMemento();
            else
                display.Populate(wanted);
            SceneNodeView.SetActive(display, wanted is not null);
        }
    }

    /// <summary>For a look whose keepsakes the player has, but that is not bought yet.</summary>
    public static void ShowPriceInsteadOfMementos(MapItem item, Label price, MementoDisplay[] displays)
    {
        foreach (var display in displays)
            SceneNodeView.SetActive(display, false);
        SceneNodeView.SetActive(price, true);
        price.Text = IconUtils.FormatItemQuantitiesWithInlineIconTag(
            [.. MapManager.GetCurrentCostOfMapItem(item.mapItemGroup!.id, item.id)], " ").TrimEnd();
    }

    /// <summary>Considers loaded images only, and ignores animated ones.</summary>
    public static float GetObjectMaxImageHeight(SceneObject? holder) => holder == null
        ? 0
        : holder.FindAllBelow<Image>()
            .Where(static image => image.GetComponent<CanvasMesh>() == null)
            .Select(static image => image.Transform.Size.Y * image.Transform.LocalScale.Y)
            .DefaultIfEmpty()
            .Max();

    private sealed class AtlasLoad
    {
        public SpriteAtlas? MementoAtlas;
        public Action? Callback;
        public bool IsInProgress;
        public bool HasFailed;
    }
}
