/*
 * Assembles the object templates for the cook's order tickets and for the bursts of sparkles, and
 * stores them in two asset bundles. Add is the entry point: it fetches each bundle, has AddTicket
 * build the ticket once, and calls AddFlash for each burst. Both draft a root object, attach
 * components and clips, and add the result to the bundle under its name. Positions are written in
 * pixels with y pointing down, and Offset turns them into engine units for the ticket's parts.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Tickets of the cook, and the flashes when a dish is done.</summary>
internal sealed class KitchenTemplates(ContentWriter content, Artwork art)
{
    /// <summary>
    /// Sets how long the frame clips last: 16 frames of a flash take about 0.53 s, 18 of the comet
    /// 0.6 s.
    /// </summary>
    private const float FramesPerSecond = 30;

    /// <summary>Pixels from the middle of the screen to that of the score bar.</summary>
    private const float TopOfFall = 438;

    /// <summary>Scale of a dish on a ticket.</summary>
    private const float DishSize = 0.3f;

    /// <summary>
    /// The position of a name is the amount it stands for, and the names double as animator states,
    /// so the order must match the index arithmetic in AddTicket.
    /// </summary>
    private static readonly string[] s_Amounts = ["None", "One", "Two", "Three"];

    public void Add()
    {
        var inGame = content.Bundle(AssetInBundle.kInGameBundle);
        AddTicket(inGame);
        AddFlash(inGame, "OrderCombineAnim", new(34, 0), ("order_combine", "guest-sparkle"),
            ("order_combine_frenzy", "guest-sparkle"));
        var later = content.Bundle("bundle_in_game_ui");
        AddFlash(later, "SupplySpawnAnim", new(0, -26), ("outro", "guest-sparkle"));
        AddFlash(later, "SupplySpawnAnimBrisko", new(0, -26), ("outro", "guest-sparkle"));
    }

    /// <summary>
    /// Negates y because the engine's axis points up: the dish at (24, -1) ends up one pixel above
    /// the origin of its parent.
    /// </summary>
    private static Vector3 Offset(float x, float y) => new Vector3(x, -y, 0) / Artwork.PixelsPerUnit;

    private static SceneObject Child(string name, SceneObject parent, float x = 0, float y = 0)
    {
        var made = SceneObject.Draft(name, parent);
        made.Transform.LocalPosition = Offset(x, y);
        return made;
    }

    /// <summary>The origin is the left end, which hangs on the rail.</summary>
    private void AddTicket(BundleDraft bundle)
    {
        var root = SceneObject.Draft(AssetInBundle.kTicketRequest.name!);
        root.AddComponent<SortingGroup>();
        var body = SceneObject.Draft("Body", root);
        root.AddComponent<NodeComponentView>().m_Children = [body];
        var paper = Picture("Paper", body, "st-hatch-ticket");
        var dish = Child("Dish", body, 24, -1).AddComponent<SpriteRenderer>();
        dish.SceneObject.Transform.LocalScale = new Vector3(DishSize, DishSize, 1);
        dish.SortingOrder = 1;
        SceneObject[] counts =
            [Picture("Twice", body, "ticket-count-2").SceneObject, Picture("Three times", body, "ticket-count-3").SceneObject];

        var view = root.AddComponent<TicketView>();
        (view.m_Top, view.m_Body) = (TopOfFall / Artwork.PixelsPerUnit, body.Transform);
        (view.m_Paper, view.m_Waiting, view.m_Cooking) =
            (paper, art.SpriteOf("st-hatch-ticket"), art.SpriteOf("st-hatch-ticket-cooking"));
        var amount = body.AddComponent<QuantityAnimationView>();
        (amount.m_ParentQuantityObject, amount.m_Sprites) = (root, [dish]);
        // Growing and shrinking amounts share one list, so both lead to the same states, which are
        // added under these names below.
        amount.m_IncreaseAnimationNames = amount.m_DecreaseAnimationNames = s_Amounts;
        body.AddComponent<AnimatorComponentView>();
        var states = new AnimatorData();
        foreach (var (i, state) in s_Amounts.Index())
        {
            // Each state starts wide and low, overshoots to slightly tall at 90 and rests at 180.
            // The dish gets an offset of 11 pixels for None and One, and 0 for Two and Three,
            // which also show a count.
            var clip = new ClipDraft(body)
                .Squash(body, (0, new Vector2(1.14f, 0.9f)), (90, new Vector2(0.95f, 1.06f)), (180, Vector2.One))
                .Move(dish.SceneObject, (0, Offset(i < 2 ? 11 : 0, 0).AsVector2()));
            // Sets both count pictures in every state, so none stays on from the state before.
            // State 2 shows only "Twice" (j = 0), state 3 only "Three times" (j = 1), and states 0
            // and 1 neither.
            foreach (var (j, count) in counts.Index())
                clip.Set(count, part => part.IsActive, (0, i == j + 2));
            states.AddState(state, clip.Finish());
        }
        body.AddComponent<Animator>().Data = bundle.Add($"{root.Name}_clips", states);

        // In brisko mode the ticket has a tail of fire.
        const string unseen = "none";
        var comet = Child("Comet", body, 40);
        comet.AddComponent<MeshRenderer>().SortingOrder = 3;
        comet.AddComponent<FlashAnimRenderer>().Data = new FrameClips(art, FramesPerSecond)
            .Add(unseen, 1, static frame => frame.Show("brisko-flame-1", scale: new Vector2(0.01f)))
            .Add("comet", 18, static frame =>
            {
                for (var i = 0; i < 3; i++)
                    frame.Show(
                        $"brisko-flame-{i + 1}", new Vector2(-14 + 14 * i, -18 - 10 * frame.Share), 1 - frame.Share,
                        new Vector2(0.7f * (1 - frame.Share)));
            })
            .AddTo(bundle, $"{root.Name}_comet");
        // Plays the one-frame clip with a flame at a hundredth of its size, so the tail is
        // practically invisible until the "comet" label is played.
        comet.AddComponent<FlashAnimController>().LabelToAutoPlay = unseen;
        bundle.Add(root.Name, root);
    }

    private SpriteRenderer Picture(string name, SceneObject parent, string drawing)
    {
        // The name decides the layer: "Paper" lies at 0, below the dish at 1, and other pictures
        // at 2, below the comet at 3. Renaming the paper would put it over the dish.
        var picture = Child(name, parent).AddComponent<SpriteRenderer>();
        (picture.Sprite, picture.SortingOrder) = (art.SpriteOf(drawing), name == "Paper" ? 0 : 2);
        return picture;
    }

    /// <summary>Adds a flash whose pieces fly out in a ring.</summary>
    private void AddFlash(BundleDraft bundle, string name, Vector2 middle, params (string Label, string Piece)[] labels)
    {
        const int frames = 16, pieces = 7;
        var flash = SceneObject.Draft(name);
        var clips = new FrameClips(art, FramesPerSecond);
        foreach (var (label, piece) in labels)
        {
            clips.Add(label, frames, frame =>
            {
                // The pieces start fast and slow down while they shrink. At Share 0 the radius is
                // 14, at 0.5 it is 14 + 34 × 0.75 = 39.5 with a scale of about 0.64, and towards 1
                // it nears 48 as the scale nears 0.
                var left = 1 - frame.Share;
                for (var i = 0; i < pieces; i++)
                {
                    // Spreads the seven pieces evenly over a full turn; the factor 0.8 on the sine
                    // flattens the ring into an ellipse.
                    var (sin, cos) = MathF.SinCos(MathF.Tau * i / pieces);
                    frame.Show(piece, middle + (14 + 34 * (1 - left * left)) * new Vector2(cos, 0.8f * sin), 1,
                        new Vector2(0.9f * MathF.Sqrt(left)));
                }
            });
        }
        flash.AddComponent<MeshRenderer>().SortingLayer = SortingLayer.Named("World UI");
        flash.AddComponent<FlashAnimRenderer>().Data = clips.AddTo(bundle, $"{name}_frames");
        flash.AddComponent<FlashAnimController>();
        bundle.Add(name, flash);
    }
}
