using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Templates for the guests of a level, besides their figures.</summary>
internal sealed class GuestTemplates(ContentWriter content, Artwork art)
{
    public const float StandingScale = 0.84f;

    /// <summary>Height of speech bubbles above the feet of guests at a hatch, where the order hangs below them, in pixels.</summary>
    private const float SpeechAtHatch = 338;

    /// <summary>Pixels from the foot of a table to the centre of a bubble over its cloth.</summary>
    private const float SpeechOverCloth = 12;

    /// <summary>Pixels by which they are lower in a hotel room.</summary>
    private const float SpeechDropInRoom = 30;

    /// <summary>Pixels by which they are higher where a coin meter stands at the foot of the table.</summary>
    private const float RiseOverCoinMeter = 24;

    /// <summary>Pixels from the tip of their tail to their centre.</summary>
    private const float SpeechTail = 58;

    private const float SpeechHalfWidth = 116;

    private const float MoodScaleInLine = 0.8f;

    /// <summary>
    /// Offset of speech bubbles from the last guest of a party in line, in pixels. Above the heads, they would cover the
    /// colours of the next guests, and lower, the heads at the first table.
    /// </summary>
    private static readonly Vector2 s_SpeechInLine = new(150, 211);

    /// <summary>
    /// Offset from the place of the first guest from the left to the party's mood. Beside the head, it would cover the face of
    /// a neighbour.
    /// </summary>
    private static readonly Vector2 s_MoodInLine = new(-58, 92);

    /// <summary>
    /// Positions in parties of one and of two: pixels from the party's place in the queue. The first guest, whose
    /// colour a table takes on, stands on the left, as at the table.
    /// </summary>
    private static readonly Vector2[][] s_Formations = [[new(0, 0)], [new(-46, -8), new(42, 8)]];

    private static readonly (string Face, float Above, Colour Colour)[] s_Moods =
    [
        ("mood-delighted", 0.999f, Colour.Parse("#8CDC4B")),
        ("mood-happy", 0.65f, Colour.Parse("#C4E857")),
        ("mood-calm", EntityHappinessUtils.kPulseFill, Colour.Parse("#FFE062")),
        ("mood-restless", EntityHappinessUtils.kAngryFill, Colour.Parse("#FFB236")),
        ("mood-cross", 0, Palette.Coral),
    ];

    private readonly BundleDraft m_Bundle = content.Bundle("bundle_in_game_ui_fue");
    private readonly GuestEffects m_Effects = new(art);

    /// <summary>Fills a meter from below. Each meter has its own copy.</summary>
    private readonly Material m_Fill = new("customer_happiness_meter", Shader.Parse("Sprites/Fill"));

    public void Add()
    {
        var area = art.SpriteOf("mood-fill").Area;
        m_Fill.Set("_RectInAtlas", new Vector4(area.X, area.Y, area.Width, area.Height));
        m_Fill.Set("_TintReach", 0);
        m_Bundle.Add("customer_happiness_meter_fill", m_Fill);
        foreach (var (name, formation) in AssetInBundle.kCustomerPartyNames.Zip(s_Formations))
            AddParty(name, formation);
        AddMeter("customer_happiness_meter");
        m_Effects.AddTo(m_Bundle, content.Bundle("bundle_particles_effects"));
        m_Bundle.Add(AssetInBundle.kCustomerAnimationOverrideConfig.name!, new CustomerStateMap());
        m_Bundle.Add(AssetInBundle.kClientCharacterSkinConfigPath.name!, new CharacterSkinConfig());
    }

    private void AddParty(string name, Vector2[] formation)
    {
        var party = SceneObject.Draft(name);
        var members = SceneObject.Draft("Members", party);
        party.AddComponent<NodeComponentView>().m_Children = [members];
        members.AddComponent<CustomerPartyMembersParentComponentView>();
        foreach (var (i, place) in formation.Index())
        {
            var slot = SceneObject.Draft($"Member{i + 1}", members).Transform;
            slot.LocalPosition = new Vector3(place.X, -place.Y, 0) / Artwork.PixelsPerUnit;
            slot.LocalScale = new Vector3(StandingScale, StandingScale, 1);
        }
        members.AddComponent<NodeComponentView>().m_Children = [.. members.Children];
        SpeechBubbles.AddTo(
            party, ReactionType.Customer, art, "speech-guest",
            new Vector3(formation.Max(static place => place.X) + s_SpeechInLine.X, s_SpeechInLine.Y, 0) / Artwork.PixelsPerUnit,
            200, m_Bundle);
        var atTable = party.Children[^1].AddComponent<SpeechPlace>();
        atTable.m_RiseAboveOrder = (SpeechAtHatch - s_SpeechInLine.Y) / Artwork.PixelsPerUnit;
        atTable.m_HeightAtTable = SpeechOverCloth / Artwork.PixelsPerUnit + SpeechBubbles.HangsBy(s_SpeechInLine.Y);
        atTable.m_HeightInRoom = atTable.m_HeightAtTable - SpeechDropInRoom / Artwork.PixelsPerUnit;
        atTable.m_RiseOverCoinMeter = RiseOverCoinMeter / Artwork.PixelsPerUnit;
        (atTable.m_Tail, atTable.m_HalfWidth) =
            (SpeechTail / Artwork.PixelsPerUnit, SpeechHalfWidth / Artwork.PixelsPerUnit);
        AddTouch(party, formation.Length);
        AddMoodInLine(party, formation.Min(static place => place.X));
        if (formation.Length > 1)
            AddMat(party);
        m_Bundle.Add(name, party);
    }

    private static void AddTouch(SceneObject party, int members)
    {
        var touch = SceneObject.Draft("Touch", party);
        var area = touch.AddComponent<BoxCollider>();
        (area.Offset, area.Size) =
            (new Vector2(0, 100) / Artwork.PixelsPerUnit, new Vector2(90 * members, 200) / Artwork.PixelsPerUnit);
        touch.AddComponent<TappableComponentView>().m_Component.collider = area;
        touch.AddComponent<GameEntityTagsComponentView>().m_Component.tags = [GameEntityTag.CustomerPartyCollider];
        touch.AddComponent<WaitingPartyTouch>().m_Area = area;
    }

    private void AddMat(SceneObject party)
    {
        var mat = SceneObject.Draft("Mat", party);
        var picture = mat.AddComponent<SpriteRenderer>();
        (picture.Sprite, picture.SortingLayer) = (art.SpriteOf("mark-couple"), SortingLayer.Named("World BG Overlay"));
        mat.AddComponent<CoupleMat>().m_Picture = picture;
    }

    /// <param name="left">Position of the first guest from the left, in pixels.</param>
    private void AddMoodInLine(SceneObject party, float left)
    {
        var meter = SceneObject.Draft("MoodInLine", party);
        meter.AddComponent<SortingGroup>().SortingLayer = SortingLayer.Named("World UI");
        meter.Transform.LocalPosition = new Vector3(left + s_MoodInLine.X, s_MoodInLine.Y, 0) / Artwork.PixelsPerUnit;
        meter.Transform.LocalScale = new Vector3(MoodScaleInLine, MoodScaleInLine, 1);
        AddMood(meter, SceneObject.Draft("Body", meter));
        party.AddComponent<LineMoodView>().m_Meter = meter.GetComponent<HappinessMoodView>()!;
    }

    /// <summary>Adds a tube with its filling and a face, and a glow behind them.</summary>
    private HappinessMoodView AddMood(SceneObject meter, SceneObject body)
    {
        var mood = meter.AddComponent<HappinessMoodView>();
        mood.m_Glow = Show("Glow", "mood-glow");
        Show("Tube", "mood-tube");
        (mood.m_Body, mood.m_Fill, mood.m_Face) =
            (body.Transform, Show("Fill", "mood-fill"), Show("Face", "mood-happy"));
        mood.m_Moods = Array.ConvertAll(s_Moods, row =>
            new HappinessMoodView.Mood { m_Above = row.Above, m_Face = art.SpriteOf(row.Face), m_Colour = row.Colour });
        mood.m_Fill.Material = m_Fill;
        return mood;

        SpriteRenderer Show(string part, string drawing)
        {
            var renderer = SceneObject.Draft(part, body).AddComponent<SpriteRenderer>();
            (renderer.Sprite, renderer.SortingOrder) = (art.SpriteOf(drawing), body.Children.Count);
            renderer.SceneObject.AddComponent<LeavesAfterimage>().m_Picture = renderer;
            return renderer;
        }
    }

    /// <summary>Adds a heart with a number at the foot of the tube.</summary>
    private void AddHearts(SceneObject meter, SceneObject body)
    {
        var sign = SceneObject.Draft("Hearts", body);
        sign.Transform.LocalPosition = new Vector3(0, -74, 0) / Artwork.PixelsPerUnit;
        var heart = SceneObject.Draft("Heart", sign).AddComponent<SpriteRenderer>();
        (heart.Sprite, heart.SortingOrder) = (art.SpriteOf("icon_heart"), 5);
        var number = SceneObject.Draft("Number", sign).AddComponent<WorldLabel>();
        (TextStyle.Number with { Size = 24, Contour = Palette.Ink, ContourWidth = 4 })
            .ApplyTo(number.Block, 1 / Artwork.PixelsPerUnit);
        (number.Size, number.SortingOrder) = (new Vector2(50, 34) / Artwork.PixelsPerUnit, 6);
        var forecast = meter.AddComponent<HeartForecastView>();
        (forecast.m_Sign, forecast.m_Number) = (sign, number);
    }

    /// <summary>Adds a cloud like those around the guest who spoils the mood.</summary>
    private void AddSpoiledMood(SceneObject meter, SceneObject body)
    {
        var cloud = SceneObject.Draft("Spoiled", body);
        cloud.Transform.LocalPosition = new Vector3(0, 25, 0) / Artwork.PixelsPerUnit;
        var picture = cloud.AddComponent<SpriteRenderer>();
        (picture.Sprite, picture.SortingOrder) = (art.SpriteOf("mood-spoiled"), 7);
        cloud.IsActive = false;
        meter.AddComponent<SpoiledMoodView>().m_Cloud = cloud;
    }

    private void AddMeter(string name)
    {
        var meter = SceneObject.Draft(name);
        meter.AddComponent<SortingGroup>().SortingLayer = SortingLayer.Named("World UI");
        var pulse = SceneObject.Draft("Pulse", meter);
        var body = SceneObject.Draft("Body", pulse);
        var mood = AddMood(meter, body);
        AddHearts(meter, body);
        AddSpoiledMood(meter, body);
        var view = meter.AddComponent<HappinessFillComponentView>();
        (view.m_Component.renderer, view.m_HappinessDecreaseBoostPfx) = (mood.m_Fill, [m_Effects.AddCrumbs(meter)]);
        m_Effects.AddSkippedHeart(meter, m_Bundle);

        var beat =
            new ClipDraft(meter).Scale(pulse, (0, 1), (70, 1.2f), (150, 1.04f), (210, 1.14f), (330, 1)).Finish(480);
        meter.AddComponent<Animator>().Data = m_Bundle.Add($"{name}_clips", new AnimatorData()
            .AddState("rest", new ClipDraft(meter).Scale(pulse, (0, 1)).Finish(100), loops: true)
            .AddState("beat", beat, loops: true)
            .AddState("match", new ClipDraft(meter)
                .Scale(pulse, (0, 1), (120, 1.35f), (260, 0.94f), (360, 1)).Finish())
            .OnTrigger("intro", "match").AtEnd("match", "rest")
            .OnTrigger("start_pulse", "beat", from: "rest")
            .OnTrigger("normal", "rest", from: "beat", blend: 0.1f));
        m_Bundle.Add(name, meter);
    }
}
