using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Moves through the town in a straight line.</summary>
public sealed class LinearMovement : MapMovement
{
    [Authored] internal Transform point1 = null!;
    [Authored] internal Transform point2 = null!;

    /// <summary>Sound bank that may be missing, in which case there is no sound. Empty for none.</summary>
    [Authored] internal string optionalBankCheck = "";

    private MovementStatus m_StatusBeforePause;

    protected override (Vector3 From, Vector3 To) Segment => (point1.Position, point2.Position);

    protected override bool CanMove => Status != MovementStatus.Pause;

    protected override bool CanBeHeard =>
        optionalBankCheck.Length == 0 || AudioBankUtils.Instance.IsBankLoaded(optionalBankCheck);

    /// <summary>Pauses or resumes the movement. Has no effect between two trips.</summary>
    public override void SetPause(bool pause, bool immediate)
    {
        if (pause && IsVisibleAndMoving && CanMove)
            (m_StatusBeforePause, Status) = (Status, MovementStatus.Pause);
        else if (!pause && !CanMove)
            Status = m_StatusBeforePause;
    }

    protected override void Created()
    {
        if (Vector3.Distance(point1.Position, point2.Position) < 1)
        {
            IsEnabled = false;
            Destroy();
            return;
        }
        base.Created();
        ShowAtOnce(isShown: false);
    }
}
