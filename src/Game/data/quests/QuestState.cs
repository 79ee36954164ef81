/*
 * Lists the stages of a quest, with Unknown as the default value.
 */
namespace Marrowick.Game;

public enum QuestState
{
    Unknown,
    NotStarted,
    Started,
    ReadyToFinish,
    Complete,
}
