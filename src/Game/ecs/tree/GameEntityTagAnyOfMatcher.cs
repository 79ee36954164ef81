/*
 * Matches on a single hit; with no tags asked, nothing matches.
 */
namespace Marrowick.Game;

public sealed class GameEntityTagAnyOfMatcher(params GameEntityTag[] tags) : GameEntityTagMatcher(tags)
{
    protected override bool IsEnough(int found, int asked) => found > 0;
}
