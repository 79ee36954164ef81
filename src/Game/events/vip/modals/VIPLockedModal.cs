namespace Marrowick.Game;

/// <summary>The VIP levels are not open to the player now.</summary>
public sealed class VIPLockedModal : AVIPGuideModal
{
    public static void Open(Action<bool>? onComplete) => Open<VIPLockedModal>(ScenePaths.kVIPLockedModal, onComplete);
}
