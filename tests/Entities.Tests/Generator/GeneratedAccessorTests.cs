/*
 * Exercises the members generated for KitchenContext and GardenContext: accessors on entities,
 * accessors on the context for unique components, lookup tables and matchers. Most tests change an
 * entity or the context through a generated member and read the result back through another. The
 * expected names and parameters follow from the attributes and fields in KitchenComponents, and
 * the indices from the order in the two component tables, so a change there has to be matched
 * here.
 */
using static Marrowick.Entities.Tests.KitchenComponents;

namespace Marrowick.Entities.Tests;

public class GeneratedAccessorTests
{
    /// <summary>
    /// xUnit creates a new instance of the class for each test, so every test starts with an empty
    /// context and may count its entities from zero.
    /// </summary>
    private readonly KitchenContext m_Kitchen = new();

    [Fact]
    public void Data_is_added_replaced_and_removed()
    {
        var entity = m_Kitchen.CreateEntity();
        Assert.False(entity.hasHeat);
        Assert.Throws<MissingComponentException>(() => entity.heat);

        entity.AddHeat(80);
        Assert.Throws<ComponentPresentException>(() => entity.AddHeat(90));
        var old = entity.heat;
        // Replacing puts another component object in place instead of writing to the present one,
        // so the object read before still holds 80 while the entity now gives 90.
        entity.ReplaceHeat(90);
        Assert.Equal((80, 90), (old.degrees, entity.heat.degrees));

        entity.RemoveHeat();
        Assert.False(entity.hasHeat);
    }

    [Fact]
    public void Accessors_follow_the_declaration()
    {
        var entity = m_Kitchen.CreateEntity();
        entity.AddStove();
        // Parameters are the field names with "new" in front. The derived field total has no
        // parameter, so it keeps its default of 0 below.
        entity.AddPrice(newAmount: 3, newEach: 7);
        entity.AddKnife(20, "Ana");
        entity.AddHatch([1, 2], null);
        entity.AddCase("spill");

        Assert.True(entity.hasStove);
        Assert.Equal((3, 7, 0), (entity.price.amount, entity.price.each, entity.price.total));
        Assert.Equal((20, "Ana"), (entity.knife.length, entity.knife.owner));
        // The accessor has a capital letter because HatchComponent is marked [CapitalName]; the
        // others start in lower case.
        Assert.Equal([1, 2], entity.Hatch.plates);
        Assert.Equal("spill", entity.@case.@event);
    }

    [Fact]
    public void Flags_share_one_object_and_ignore_the_value_they_have()
    {
        var (one, other) = (m_Kitchen.CreateEntity(), m_Kitchen.CreateEntity());
        int changes = 0;
        m_Kitchen.GetGroup(KitchenMatcher.Open).Entered += (_, _, _, _) => changes++;
        m_Kitchen.GetGroup(KitchenMatcher.Open).Left += (_, _, _, _) => changes++;

        one.isOpen = false;
        one.isOpen = true;
        one.isOpen = true;
        other.isOpen = true;
        // Only two of the four assignments count: the first true on each entity. Setting false on
        // a new entity and setting true twice raise neither event.
        Assert.Equal(2, changes);
        Assert.Same(
            one.GetComponent(KitchenComponentsLookup.Open), other.GetComponent(KitchenComponentsLookup.Open));

        one.isOpen = false;
        Assert.False(one.isOpen);
        Assert.True(other.isOpen);
    }

    [Fact]
    public void Unique_data_lives_on_an_entity_of_its_own()
    {
        Assert.False(m_Kitchen.hasScore);
        m_Kitchen.ReplaceScore(5);
        // The first call finds no score and makes an entity for it; the second reuses that entity,
        // so Count stays at 1.
        m_Kitchen.ReplaceScore(6);
        Assert.Equal((6, 1), (m_Kitchen.score.value, m_Kitchen.Count));

        var error = Assert.Throws<UniqueComponentException>(() => m_Kitchen.SetScore(7));
        Assert.Equal(
            """
            Could not set Score!
            Kitchen already has an entity with ScoreComponent!
            You should check if the context already has a scoreEntity before setting it or use context.ReplaceScore().
            """,
            error.Message);

        m_Kitchen.RemoveScore();
        // A count of 0 shows that the entity is destroyed along with its score, not just stripped
        // of it.
        Assert.Equal((false, 0), (m_Kitchen.hasScore, m_Kitchen.Count));
        Assert.Equal(
            "No entity of Kitchen has Score.",
            Assert.Throws<MissingComponentException>(() => m_Kitchen.score).Message);
        Assert.Throws<MissingComponentException>(m_Kitchen.RemoveScore);
    }

    [Fact]
    public void Unique_flag_makes_and_destroys_its_entity()
    {
        m_Kitchen.isPaused = true;
        m_Kitchen.isPaused = true;
        Assert.Equal((true, 1), (m_Kitchen.pausedEntity!.isPaused, m_Kitchen.Count));

        m_Kitchen.isPaused = false;
        // Repeating a value is harmless in both directions: the second true makes no second
        // entity, and the second false finds none to destroy without throwing.
        m_Kitchen.isPaused = false;
        Assert.Equal((false, 0), (m_Kitchen.isPaused, m_Kitchen.Count));
    }

    [Fact]
    public void Components_stand_at_their_place_in_each_table()
    {
        var garden = new GardenContext();
        garden.SetScore(1);
        Assert.Equal([GardenComponentsLookup.Score], garden.scoreEntity!.GetComponentIndices());
        // ScoreComponent is second in the garden's table and tenth in the kitchen's, so an index
        // is valid only for the context whose lookup it comes from.
        Assert.NotEqual(KitchenComponentsLookup.Score, GardenComponentsLookup.Score);

        Assert.Equal("Kitchen", m_Kitchen.Info.Name);
        Assert.Equal(
            typeof(HeatListenerComponent),
            KitchenComponentsLookup.componentTypes[KitchenComponentsLookup.HeatListener]);
        Assert.Equal("Case", KitchenComponentsLookup.componentNames[KitchenComponentsLookup.Case]);
        // Case is the last entry in the table of KitchenContext, so a component added behind it
        // breaks this line.
        Assert.Equal(typeof(Case), KitchenComponentsLookup.componentTypes[^1]);
    }

    [Fact]
    public void Matchers_are_cached_and_combine()
    {
        Assert.Same(KitchenMatcher.Heat, KitchenMatcher.Heat);
        Assert.Equal([KitchenComponentsLookup.Heat], KitchenMatcher.Heat.indices);
        Assert.Equal("AllOf(Heat)", KitchenMatcher.Heat.ToString());

        var entity = m_Kitchen.CreateEntity();
        entity.AddHeat(80);
        Assert.True(KitchenMatcher.AnyOf(KitchenMatcher.Heat, KitchenMatcher.Open).Matches(entity));
        Assert.False(KitchenMatcher.AllOf(KitchenMatcher.Heat, KitchenMatcher.Open).Matches(entity));
    }
}
