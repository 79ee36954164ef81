using System.Globalization;
using System.Numerics;

namespace Marrowick.Game;

/// <summary>Moves a character along an authored path.</summary>
public sealed class CharacterPathFollowNode : BaseNode
{
    public NodeParam character = new(BindingType.GameObject);

    /// <summary>Starts at the first point instead of walking there.</summary>
    public bool warpToStart;
    public bool fastForwardIfOffscreen = true;
    public Facing warpFacing;
    public List<Vector2> pathPoints = [];
    public bool isRunning;

    /// <summary>Somebody who is not at the first point finds a way to the last one.</summary>
    public bool findsWay;
    public bool clearOverrideAnimation = true;

    /// <summary>Continues the cutscene without waiting for the character.</summary>
    public bool exitNodeNow;

    public enum Facing
    {
        Unchanged = 0,
        Left = 1,
        Right = 2,
    }

    public override string WindowTitle
    {
        get
        {
            if (pathPoints is not [var point])
            {
                return $"{character} <color=white>{(warpToStart ? "warps to</color>, then" : "moves to</color> and")}"
                    + $" follows a <color=white>{pathPoints.Count} pt</color> path.";
            }
            var facing = warpFacing == Facing.Unchanged ? "" : $" facing <color=white>{warpFacing}</color>";
            return string.Create(
                CultureInfo.InvariantCulture,
                $"{character} <color=white>{(warpToStart ? "warps" : "moves")}</color> to a point "
                + $"(<color=white>{point.X:F1}, {point.Y:F1}</color>){facing}");
        }
    }

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeCharacterPathFollowNode(this);
}
