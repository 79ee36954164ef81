using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Length of a chain, with words for what was done that often in a row, and a picture of what that earns: points of an
/// event with their number, or else the flame for the meter that it fills. It waits for other praise at the table to end, and
/// for the sign that a guest brings there.
/// </summary>
public sealed class ChainPraise : Component
{
    /// <summary>Name of the object with everything but the number, whose middle is that of the number.</summary>
    internal const string All = "All";

    /// <summary>Name of the words.</summary>
    internal const string Text = "Text";

    /// <summary>Name of the picture after the words.</summary>
    internal const string Flame = "Flame";

    /// <summary>Name of the number after the picture.</summary>
    internal const string Points = "Points";

    /// <summary>Name of the dark background behind everything.</summary>
    internal const string Background = "Background";

    private const float FlameWidth = 0.34f, PointsSize = 0.36f;

    /// <summary>Distance from the middle of the number to the words, in world units.</summary>
    private const float NumberWidth = 0.16f, WidthOfTwoDigits = 0.24f;

    /// <summary>Seconds within which other praise for the same action follows.</summary>
    private const float Together = 0.15f;

    /// <summary>In the order of <see cref="ChainBonusState"/>, without its first value.</summary>
    [Authored] internal SceneObject[] m_Words = [];

    private Action? m_Start;
    private SceneObject? m_OtherPraise;
    private double m_Earliest;
    private int m_Length;

    /// <summary>False while it waits for other praise.</summary>
    internal bool HasStarted => m_Start is null;

    /// <param name="otherPraise">Place of the other praise.</param>
    /// <param name="points">What the chain earns in levels that are won by points.</param>
    public void ShowAfter(SceneObject? otherPraise, ChainBonusState chain, int length, int points)
    {
        GetComponent<MeshRenderer>()!.IsEnabled = false;
        foreach (var words in m_Words)
            words.IsActive = false;
        (m_OtherPraise, m_Earliest, m_Length) = (otherPraise, Runtime.Clock.GameTime + Together, length);
        m_Start = () =>
        {
            Show(chain, length, points);
            GetComponent<FlashAnimController>()!.PlaySequence(
                [$"{length}x_intro", $"{length}x_idle", $"{length}x_outro"], willLoopFinalLabel: false);
        };
    }

    protected override void Disabled() => m_Start = null;

    protected override void LateFrame()
    {
        if (m_Start is not { } start || Runtime.Clock.GameTime < m_Earliest
            || (m_OtherPraise != null && m_OtherPraise.FindBelow<FlashAnimController>() != null)
            || (GameNodeUtils.FindLinkedSceneParent(SceneObject, ColorUtils.HasColor) is { } table
                && StationColorListener.AwaitsGuests(table)))
            return;
        m_Start = null;
        start();
    }

    private void Show(ChainBonusState chain, int length, int points)
    {
        var start = length < 10 ? NumberWidth : WidthOfTwoDigits;
        // Words of neighbouring tables would overlap.
        foreach (var other in Runtime.Scenes.FindAll<ChainPraise>())
        {
            other.GetComponent<MeshRenderer>()!.IsEnabled = other == this;
            foreach (var words in other.m_Words)
                words.IsActive = false;
            // After a higher count, an earlier one that still waits would seem to count backwards.
            if (!other.HasStarted && (other.m_Earliest, other.m_Length).CompareTo((m_Earliest, m_Length)) < 0)
            {
                other.m_Start = null;
                FlashAnimPooler.Instance.PutControllerInPool(other.GetComponent<FlashAnimController>()!);
            }
        }
        foreach (var (i, words) in m_Words.Index())
        {
            words.IsActive = chain == ChainBonusState.Seat + i;
            if (!words.IsActive)
                continue;
            var all = words.FindChild(All)!;
            var text = all.FindChild(Text)!;
            var width = text.GetComponent<WorldLabel>()!.Block.Bounds.Width;
            text.Transform.LocalPosition = new Vector3(start + width / 2, 0, 0);
            var end = start + width;
            var flame = all.FindChild(Flame)!;
            flame.Transform.LocalPosition = new Vector3(end + FlameWidth / 2, -0.09f, 0);
            var earned = all.FindChild(Points)!.GetComponent<WorldLabel>()!;
            earned.Text = "";
            if (CustomerLootUtils.IsCurrentWinConditionProjectPoints())
            {
                ShowPoints(flame);
                earned.Text = StringUtils.FormatNumbers($"+{points}");
                earned.Transform.LocalPosition =
                    new Vector3(end + 0.8f * PointsSize + earned.Block.Bounds.Width / 2, 0, 0);
                end += PointsSize + earned.Block.Bounds.Width;
            }
            else
            {
                end += FlameWidth;
            }
            TextBackground.Fit(all.FindChild(Background)!.GetComponent<SpriteRenderer>()!, -start, end);
            Transform.LocalPosition = new Vector3(-end / 2, 0, 0);
        }
    }

    private static void ShowPoints(SceneObject flame)
    {
        if (LTEventUtils.GetCurrentEvent()?.GetPPIconInGame() is not { } icon)
            return;
        var picture = flame.GetComponent<SpriteRenderer>()!;
        picture.Sprite = IconUtils.LoadSprite(icon);
        ItemQuantitySprite.TryScaleSpriteToFit(picture, new Vector2(PointsSize));
        flame.Transform.LocalPosition += new Vector3(0, 0.09f, 0);
    }
}
