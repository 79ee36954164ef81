/*
 * Turns text into a QuestState; text without a match gives Unknown.
 */
namespace Marrowick.Game;

public static class QuestStateUtils
{
    public static QuestState Parse(string? text) => EnumNames.Find(text, QuestState.Unknown);
}
