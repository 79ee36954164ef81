/*
 * Tracks the reminder for one boost; its cooldown is in whole milliseconds, so 1.5 seconds is
 * 1500.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class MicroboostReminderActiveComponent : Cloneable, IComponent
{
    public int boostRefId;
    public int cooldownMilliseconds;
    public bool isCoolingDown;
}
