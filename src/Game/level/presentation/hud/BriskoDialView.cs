using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Hides the brisko meter until the player has it. A tap on it says what fills it.</summary>
public sealed class BriskoDialView : Component
{
    public void Explain()
    {
        var game = Contexts.sharedInstance.game;
        var hasColors = !CookingUtils.IsInCookingLevel() && !CustomerStationUtils.DoGuestsSeatThemselves(game);
        HelperUtils.AddSpeechBubble(game, hasColors ? "HelperFlameMeter" : "HelperFlameMeterBySpeed");
    }

    protected override void Created() => SceneObject.IsActive =
        FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.FrenzyMeter);
}
