namespace Marrowick.Game;

/// <summary>Lets the town look as if a quest were further, or less far.</summary>
public sealed class QuestStateOverrideNode : BaseNode
{
    public NodeParam questLookupParam = new(BindingType.String);
    public MapQuestState questState;

    /// <summary>Who lives in town depends on it.</summary>
    public bool refreshCharacterSpawns;

    public override string WindowTitle =>
        $"Override quest {questLookupParam} state to <color=white>{questState}</color>";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeQuestStateOverrideNode(this);
}
