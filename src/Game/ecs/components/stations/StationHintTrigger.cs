namespace Marrowick.Game;

/// <summary>Hint that plays when all its conditions are met.</summary>
public sealed class StationHintTrigger
{
    public string m_TriggerName = "";
    public AnimationTrigger[] m_Conditions = [];
}
