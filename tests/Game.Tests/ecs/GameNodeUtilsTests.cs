/*
 * Checks moving, visiting and searching in the tree of entities, and the groups that follow their
 * tags. The constructor builds one tree for each test: root holds a and b, and a holds a1. Tests
 * compare orders through Names, which joins the names of the linked scene objects.
 */
namespace Marrowick.Game.Tests;

public class GameNodeUtilsTests : LevelTest
{
    private readonly GameEntity m_Root;
    private readonly GameEntity m_A;
    private readonly GameEntity m_A1;
    private readonly GameEntity m_B;

    public GameNodeUtilsTests()
    {
        m_Root = Place("root");
        m_A = Place("a", m_Root, GameEntityTag.CartLocationLeft);
        m_A1 = Place("a1", m_A);
        // Only b carries both tags; a has just the left one, and root and a1 have none.
        m_B = Place("b", m_Root, GameEntityTag.CartLocationLeft, GameEntityTag.CartLocationTop);
    }

    /// <summary>
    /// An index out of range is brought to the nearest end: -5 puts a1 before a, and 99 puts it
    /// after b.
    /// </summary>
    [Theory]
    [InlineData(-5, "root a1 a b")]
    [InlineData(1, "root a a1 b")]
    [InlineData(99, "root a b a1")]
    public void A_child_that_is_inserted_leaves_its_former_parent(int index, string expected)
    {
        GameNodeUtils.Insert(m_Root, m_A1, index, Game);

        Assert.Equal(expected, Names(GameNodeUtils.FindAlloc(m_Root, Game, GameNodeUtils.s_Exists)));
        Assert.Same(m_Root, GameNodeUtils.GetParent(m_A1, Game));
    }

    [Fact]
    public void From_below_each_comes_after_all_that_hangs_on_it()
    {
        var visited = new List<GameEntity>();

        GameNodeUtils.VisitBottomUp(m_Root, Game, visited.Add);

        // This is the depth-first order root, a, a1, b turned round, so a parent follows its
        // children.
        Assert.Equal("b a1 a root", Names(visited));
    }

    [Fact]
    public void Searches_go_down_up_and_sideways()
    {
        // Without excludeRoot the root itself would be the first match.
        Assert.Same(m_A, GameNodeUtils.FindFirst(m_Root, Game, GameNodeUtils.s_Exists, excludeRoot: true));
        Assert.Same(m_A, GameNodeUtils.FindInParents(m_A1, Game, entity => entity.hasGameEntityTags));
        Assert.Same(m_B, GameNodeUtils.FindFirstCousin(m_A1, Game, entity => entity == m_B));
        // The list does not name a1 itself, but its parent a, and that is enough.
        Assert.True(GameNodeUtils.Contains([m_B.id.value, m_A.id.value], Game, m_A1.id.value));
        Assert.False(GameNodeUtils.Contains([m_B.id.value], Game, m_A1.id.value));
    }

    [Fact]
    public void Groups_follow_the_tags()
    {
        GameEntityTag[] tags = [GameEntityTag.CartLocationLeft, GameEntityTag.CartLocationTop];
        var (all, any) =
            (Game.GetGroup(GameEntityTagMatcher.AllOf(tags)), Game.GetGroup(new GameEntityTagAnyOfMatcher(tags)));
        Assert.Equal(("b", "a b"), (Names(all.GetEntities()), Names(any.GetEntities())));

        // An empty list of tags takes b out of both groups, while a keeps its left tag and stays
        // in the second.
        m_B.ReplaceGameEntityTags([]);

        Assert.Equal(("", "a"), (Names(all.GetEntities()), Names(any.GetEntities())));
    }

    private static string Names(IEnumerable<GameEntity> entities) =>
        string.Join(' ', entities.Select(entity => entity.view.gameObject!.Name));
}
