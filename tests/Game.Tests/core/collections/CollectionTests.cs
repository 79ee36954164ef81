/*
 * Tests the general helpers: heap, deck, object pool, list pool, search, sorting and enum parsing.
 * Each test stands alone and builds its own data, apart from the list pool, which is a shared
 * instance. Where an order matters, the expected value spells it out.
 */
namespace Marrowick.Game.Tests;

public sealed class CollectionTests : GameTest
{
    [Fact]
    public void A_heap_gives_the_least_first()
    {
        var heap = new BinaryHeap<int>();
        // The steps of 37 modulo 101 scatter the numbers from 0 to 100. As 200 are taken, nearly
        // all occur twice, so duplicates are covered too.
        var values = Enumerable.Range(0, 200).Select(i => i * 37 % 101).ToArray();
        foreach (var value in values)
            heap.Push(value);

        var row = new List<int>();
        for (; !heap.isEmpty; heap.Pop())
            row.Add(heap.top);
        Assert.Equal(values.Order(), row);
    }

    [Fact]
    public void A_deck_deals_each_card_once_in_a_cycle()
    {
        var deck = new Deck<string>(["a", "b", "c"], 2);
        // Three cards in two copies make a cycle of six. The draws are sorted because the order
        // within a cycle is left open.
        for (var cycle = 0; cycle < 3; cycle++)
            Assert.Equal("aabbcc", string.Concat(Enumerable.Range(0, 6).Select(_ => deck.NextCard()).Order()));

        Assert.False(deck.TryAddOnce("a"));
        Assert.True(deck.TryAddOnce("d"));
        // The draws above end on a whole cycle, so the new card is the one not yet dealt and has
        // to come next.
        Assert.Equal("d", deck.NextCard());
        Assert.True(deck.TryRemoveOne("d"));
        Assert.Equal(6, deck.Length);
    }

    [Fact]
    public void A_pool_keeps_as_many_as_it_may()
    {
        var made = 0;
        var log = new List<string>();
        var pool = new ObjectPool<string>
        {
            Generator = () => $"{++made}",
            BeforePut = item => log.Add($"put {item}"),
            OnDestroy = item => log.Add($"end {item}"),
        };
        // The pool has no capacity yet, so this item is ended as soon as it is put.
        pool.Put("early");
        pool.SetCapacity(2, 3);
        // Items 1 and 2 were made in advance and come out last in, first out; 3 is made on demand
        // and so never logged as put.
        Assert.Equal("2 1 3", $"{pool.Get()} {pool.Get()} {pool.Get()}");
        pool.SetMinLater(3);
        pool.Update();
        pool.Update();
        // The pool already holds 4, 5 and 6. The returned "4" passes BeforePut but is neither
        // stored twice nor ended, while "late" exceeds the maximum of 3 and is ended.
        pool.Put("4");
        pool.Put("late");
        pool.TearDown();

        Assert.Equal(0, pool.Count);
        Assert.Equal(
            "put early, end early, put 1, put 2, put 4, put 5, put 6, put 4, put late, end late, end 6, end 5, end 4",
            string.Join(", ", log));
        Assert.Throws<InvalidOperationException>(() => pool.SetCapacity(3, 2));
    }

    [Fact]
    public void A_list_is_lent_empty_and_with_its_room()
    {
        var pool = ListPool<CollectionTests>.SharedInstance;
        var list = pool.Take();
        list.AddRange(Enumerable.Repeat(this, 100));
        pool.Return(list);

        // The same list comes back emptied but with its storage, which spares growing it again.
        // While it is lent out, the next caller gets another one.
        Assert.Same(list, pool.Take());
        Assert.Empty(list);
        Assert.True(list.Capacity >= 100);
        Assert.NotSame(list, pool.Take());
    }

    /// <summary>
    /// A length of -1 searches to the end, and -1 as the result means that nothing fits. With start
    /// 2 the answer is still an index into the whole array: 5 gives 2, the place of 20.
    /// </summary>
    [Theory]
    [InlineData(15, 0, -1, 2)]
    [InlineData(10, 0, -1, 1)]
    [InlineData(-5, 0, -1, 0)]
    [InlineData(31, 0, -1, -1)]
    [InlineData(15, 0, 2, -1)]
    [InlineData(5, 2, 2, 2)]
    public void The_first_place_that_is_not_less_is_found(int value, int start, int length, int expected) =>
        Assert.Equal(expected, ArrayUtils.FindLowerBound([0, 10, 20, 30], value, start, length));

    /// <summary>
    /// The sort is not stable: exchanging "2a" with "1" leaves "2b" in front of "2a". Code that
    /// relies on this order would notice another algorithm.
    /// </summary>
    [Fact]
    public void Sorting_keeps_its_own_order_of_exchanges() => Assert.Equal(
        ["1", "2b", "2a"],
        new List<string> { "2a", "2b", "1" }.SortBy((a, b) => a[0] > b[0]));

    [Fact]
    public void A_name_that_is_no_member_is_told_once()
    {
        ExpectError("Can't convert string 'noon' to enum type 'Marrowick.Game.TimeTense'!");
        Assert.Equal(TimeTense.Past, EnumUtils.Parse("PAST", TimeTense.Future, ignoreCase: true));
        // An unknown name gives the fallback both times, but the error is logged only for the
        // first.
        Assert.Equal(TimeTense.Future, EnumUtils.Parse("noon", TimeTense.Future, ignoreCase: true));
        Assert.Equal(TimeTense.Future, EnumUtils.Parse("noon", TimeTense.Future, ignoreCase: true));
    }
}
