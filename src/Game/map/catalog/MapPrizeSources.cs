namespace Marrowick.Game;

/// <summary>Leads to where a design that is not for sale can be won.</summary>
internal static class MapPrizeSources
{
    /// <returns>Null when it cannot be won at the moment.</returns>
    public static Action? FindWay(MapItem item)
    {
        item.GetVisibilityStatus(out var reason);
        return reason switch
        {
            "MapItem:Disabled:Palm" or "MapItem:Disabled:GoldenPalm" => FindWay(LTEventType.vve),
            "MapItem:Disabled:Cup" => FindWay(LTEventType.nip),
            "MapItem:Disabled:Arch" when LeftHud_SecretMenuButton.ShouldShow(ServerTimeController.Instance.GetServerDateTime()) =>
                static () => DeepLinkHelper.NavigateToSecretMenu(),
            _ => null,
        };
    }

    private static Action? FindWay(LTEventType type) =>
        LTEventManager.Instance.GetActiveEventOfType(type) is { } instance && instance.IsUnlockLevelReached()
            ? () => DeepLinkHelper.NavigateToEventLevelSelectAndRemovePopups(instance)
            : null;
}
