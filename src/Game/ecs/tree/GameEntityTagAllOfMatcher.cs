/*
 * Matches entities whose tags include each asked one, so found equals asked.
 */
namespace Marrowick.Game;

public sealed class GameEntityTagAllOfMatcher(params GameEntityTag[] tags) : GameEntityTagMatcher(tags)
{
    protected override bool IsEnough(int found, int asked) => found == asked;
}
