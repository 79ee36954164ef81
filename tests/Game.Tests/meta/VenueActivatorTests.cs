/*
 * Checks which objects are active for a venue, first through a VenueActivator as its scene loads,
 * then through a direct call to VenueUtils. The venue is selected before the load, because the
 * activator's result is read right after it.
 */
using Marrowick.Engine;
using Marrowick.Engine.Tests;

namespace Marrowick.Game.Tests;

public sealed class VenueActivatorTests : GameTest
{
    [Theory]
    [InlineData(1, "diner")]
    [InlineData(2, "hotel bell")]
    [InlineData(-1, "")]
    public void A_shared_scene_shows_what_belongs_to_the_venue(int venue, string shown)
    {
        ExpectErrors("MISSING CONFIG");
        Town.Build("1.1.1 2.1.1");
        Town.Play("1.1.1:0");
        if (venue > 0)
            LevelSelectionController.Instance.SelectVenueChapterLevelByIds(venue, 1, 1);
        else
            LevelSelectionController.Instance.DeselectVenue();
        var things = new[] { "diner", "hotel", "bell" }.Select(name => SceneObject.Draft(name)).ToArray();
        // The hotel starts inactive and the others active, so venue 2 needs both switching on and
        // switching off.
        things[1].IsActive = false;
        var holder = SceneObject.Draft("holder");
        // The second entry has no object and must do no harm. With no venue selected, nothing
        // listed stays active.
        holder.AddComponent<VenueActivator>().m_ObjectActivations =
        [
            new() { m_VenueId = 1, m_GameObject = things[0] }, new() { m_VenueId = 1 },
            new() { m_VenueId = 2, m_GameObject = things[1] }, new() { m_VenueId = 2, m_GameObject = things[2] },
        ];
        Load(new TestScene("Lobby", () => [.. things, holder]));
        Assert.Equal(shown, Shown());

        // A window shows the objects of its own venue, whichever one is selected.
        VenueUtils.ShowVenueSpecificObjects(
            [new() { m_VenueId = 1, m_GameObject = things[0] }, new() { m_VenueId = 2, m_GameObject = things[2] }], 1);
        Assert.Equal((true, false), (things[0].IsActive, things[2].IsActive));

        string Shown() => string.Join(' ', things.Where(thing => thing.IsActive).Select(thing => thing.Name));
    }
}
