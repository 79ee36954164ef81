/*
 * Fills a card with three small examples: dishes that replace each other when pressed, a bell that
 * a button rings, and numbers that components write into labels. Add makes the dishes itself and
 * leaves the rest to AddBell and AddNumbers.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class ChangeSample() : WidgetSample("Changes, and examples")
{
    public override void Add(Pane card, ContentBuild build)
    {
        // The soup is replaced by the cake, and the cake by the tea.
        var (soup, cake, tea) = (Dish("soup"), Dish("cake"), Dish("tea"));
        // All three dishes lie in the same place, so only the soup may be visible at first.
        cake.Object.IsActive = tea.Object.IsActive = false;
        Swap(soup, cake.Object);
        // Pressing the cake only hides it. The tea then appears because the activator below reacts
        // to the cake being disabled, not to the press.
        Swap(cake, null);
        cake.Object.AddComponent<OnDisableActivator>().m_NextObjectToEnable = tea.Object;
        AddBell(card, build);
        AddNumbers(card);

        Pane Dish(string dish) => card.Tile(new Rect(24, 54, 92, 92), $"dish-{dish}");

        // Ties a press on the tile to a component that disables the tile and enables the next
        // object, where null means that there is none.
        static void Swap(Pane tile, SceneObject? next)
        {
            var swap = tile.Object.AddComponent<EnableOnPressedButton>();
            (swap.m_GameObjectToDisable, swap.m_GameObjectToEnable) = (tile.Object, next);
            tile.AsButton().Clicked.Calls(swap, s => s.OnButtonPressed);
        }
    }

    private static void AddBell(Pane card, ContentBuild build)
    {
        var bell = card.Picture("icon-bell", 300, 100, 1.4f).SceneObject;
        var ringing = bell.AddComponent<Animator>();
        // "Ring" swells the bell from 1 to 1.3 at time 120 and returns it to 1 at 300, while
        // "Rest" has no movement.
        ringing.Data = build.Bundle("bundle_gallery").Add("gallery_bell_clips", new AnimatorData()
            .AddState("Rest", new ClipDraft(bell).Finish(100))
            .AddState("Ring", new ClipDraft(bell).Scale(bell, (0, 1), (120, 1.3f), (300, 1)).Finish()));
        // The component sits on the card and links the teal button to the bell's animator. Its
        // clip name must equal the name of the state, "Ring".
        var press = card.Object.AddComponent<AnimatedButton>();
        (press.m_Animator, press.m_ClickAnimation) = (ringing, "Ring");
        press.m_Button = card.TealButton("Ring", new Rect(140, 72, 104, 56));
    }

    private static void AddNumbers(Pane card)
    {
        // Coins of the last level, or 25 if none was played yet.
        card.Object.AddComponent<TextSetterView>().m_Controller =
            new TextSetterController { m_IdTexts = [new() { id = TextSetterId.LevelCurrentRewardCurrency, text = "25" }] };
        card.Picture("icon-gift", 54, 216);
        var prize = Number(84);
        // The label is both the object that carries the setter and the text to be replaced. The id
        // must be the one listed in the controller above, or the text "25" would not belong to it.
        var held = prize.SceneObject.AddComponent<TextSetter>();
        (held.m_SetterId, held.m_TextToBeReplaced) = (TextSetterId.LevelCurrentRewardCurrency, prize);

        card.Picture("icon-coin", 174, 216);
        Number(202).SceneObject.AddComponent<HUDCounter>();
        card.Star(280, 216, 16);
        // The counter above keeps the default display type, so only the one for stars has to name
        // its type.
        Number(304).SceneObject.AddComponent<HUDCounter>().displayType = HUDCounter.DisplayType.Stars;

        // Labels start empty, because the components beside them supply the text. Only x differs,
        // so the three numbers stand in one row.
        Label Number(float x) => card.Label("", TextStyle.Number.Left, new Rect(x, 196, 56, 40));
    }
}
