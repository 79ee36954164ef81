namespace Marrowick.Game;

/// <summary>Shows the town as if a quest were in a different state.</summary>
public sealed class QuestStateOverrideNode : BaseNode
{
    public NodeParam questLookupParam = new(BindingType.String);
    public MapQuestState questState;

    /// <summary>Updates the characters in town too, since they depend on quests.</summary>
    public bool refreshCharacterSpawns;

    public override string WindowTitle =>
        $"Override quest {questLookupParam} state to <color=white>{questState}</color>";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeQuestStateOverrideNode(this);
}
