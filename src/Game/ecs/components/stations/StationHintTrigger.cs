namespace Marrowick.Game;

/// <summary>A hint that plays when all its conditions hold.</summary>
public sealed class StationHintTrigger
{
    public string m_TriggerName = "";
    public AnimationTrigger[] m_Conditions = [];
}
