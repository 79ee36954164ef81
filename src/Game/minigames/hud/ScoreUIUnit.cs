using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Number in the HUD of a mini-game.</summary>
public struct ScoreUIUnit : IEquatable<ScoreUIUnit>
{
    /// <summary>Id of the score that it shows.</summary>
    public int id;
    public SceneObject? parent;
    public Label? text;

    /// <summary>Played at each change for the better.</summary>
    public PeriodicFlashAnim[]? flashAnims;
    public Image? icon;

    public static bool operator ==(ScoreUIUnit a, ScoreUIUnit b) => a.Equals(b);

    public static bool operator !=(ScoreUIUnit a, ScoreUIUnit b) => !a.Equals(b);

    public readonly bool Equals(ScoreUIUnit other) => id == other.id;

    public override readonly bool Equals(object? obj) => obj is ScoreUIUnit other && Equals(other);

    public override readonly int GetHashCode() => id;

    internal readonly void Show(string value, bool hasFlash = true)
    {
        if (text != null)
            text.Text = value;
        if (!hasFlash)
            return;
        foreach (var flash in flashAnims ?? [])
            flash.PlayAnimation();
    }
}
