namespace Marrowick.Game;

/// <summary>A quest of the player, with how far he is.</summary>
[Unbuilt("quests")]
public readonly record struct Quest(QuestConfig? config, QuestStatus? status)
{
    public int id => status?.id ?? config?.id ?? 0;

    public QuestState State => status?.state ?? QuestState.Unknown;
}
