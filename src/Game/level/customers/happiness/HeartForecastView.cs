using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Shows at a meter how many hearts the party leaves if it is served now. Only in levels whose goal counts hearts. The
/// heart beats when the number changes, so that players see it sink. The cook says once in each run of the game what it is.
/// </summary>
public sealed class HeartForecastView : Component
{
    private const string Meaning = "HelperSmallHeart";
    private const float BeatSize = 1.7f, BeatSeconds = 0.45f;

    [Authored] internal SceneObject m_Sign = null!;
    [Authored] internal WorldLabel m_Number = null!;

    private int m_Shown = -1;

    protected override void LateFrame()
    {
        var game = Contexts.sharedInstance.game;
        var party = CustomerLootUtils.Goal == Level.WinConditionType.Hearts
            && GameEntityLink.GetLinkedEntity(SceneObject) is { hasHappiness: true, happiness.isVisible: true } meter
                ? EntityHappinessUtils.GetOwner(meter, game)
                : null;
        var wasVisible = m_Sign.IsActive;
        m_Sign.IsActive = party is not null;
        var hearts = party is null ? m_Shown : CustomerUtils.PredictHearts(party, game);
        if (hearts == m_Shown)
            return;
        m_Shown = hearts;
        m_Number.Text = StringUtils.FormatNumber(hearts);
        if (!SpeechBubbleSystem.HasBeenSaid(Meaning))
            HelperUtils.AddSpeechBubble(game, Meaning);
        if (!wasVisible)
            return;
        m_Sign.Transform.LocalScale = new Vector3(BeatSize, BeatSize, 1);
        m_Sign.Transform.TweenScale(Vector3.One, BeatSeconds).WithEase(Ease.OutBack);
    }
}
