using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>Colours of guests, and the tint of brisko mode.</remarks>
internal abstract partial class VenueBuilder
{
    private static readonly (StationColor Colour, string Paint)[] s_Paints =
    [
        (StationColor.kRed, "#F0524A"), (StationColor.kBlue, "#3D9BE0"), (StationColor.kGreen, "#62B544"),
        (StationColor.kAll, "#FFB84F"),
    ];

    private protected StationColorListener m_Colours = null!;

    /// <param name="drawings">
    /// Prefix of the drawings, one for each colour: "mark-ring" for "mark-ring-red" and so on.
    /// </param>
    public static ColourMark AddMark(Artwork art, SceneObject owner, string drawings, Vector3 place, bool isForWaiting)
    {
        var holder = Child("Colour", owner, place);
        var mark = holder.AddComponent<ColourMark>();
        mark.m_Picture = holder.AddComponent<SpriteRenderer>();
        (mark.m_Red, mark.m_Blue, mark.m_Green) =
            (art.SpriteOf($"{drawings}-red"), art.SpriteOf($"{drawings}-blue"), art.SpriteOf($"{drawings}-green"));
        mark.m_IsForWaiting = isForWaiting;
        return mark;
    }

    /// <summary>Adds the sign that guests bring to a table of another colour.</summary>
    /// <param name="table">
    /// Not in a sorting group, so that only orders and what the last guests paid cover the sign on its way through the room.
    /// </param>
    private protected void AddBroughtSign(ColourMark mark, SceneObject table)
    {
        mark.m_Brought = Child("Brought", table).AddComponent<SpriteRenderer>();
        mark.m_Brought.SortingOrder = ServiceEffects.BelowOrders - 1;
        mark.m_Signs =
            [.. new[] { "red", "blue", "green" }.Select(colour => m_InGame.SpriteOf($"mark-brought-{colour}"))];
    }

    /// <summary>Brings the glow at the edges in front of everything whose feet are higher on the screen.</summary>
    /// <param name="foot">Vertical position by which it is sorted.</param>
    public void RaiseVignette(float foot)
    {
        var place = Offset(0, foot - Height / 2);
        m_Vignette.Transform.LocalPosition = place;
        m_Vignette.Children.Single().Transform.LocalPosition = -place;
        m_Vignette.AddComponent<SortingGroup>();
    }

    /// <returns>Place of the glow at the edges.</returns>
    private SceneObject AddColours()
    {
        m_Colours = Root("Colours").AddComponent<StationColorListener>();
        m_Colours.m_StationColorLinks =
        [
            .. s_Paints.Select(static paint => new StationColorListener.StationColorLink
            {
                stationColor = paint.Colour, color = Colour.Parse(paint.Paint),
            }),
        ];

        var vignette = Root("Vignette");
        var veil = Child("Veil", vignette).AddComponent<SpriteRenderer>();
        (veil.Sprite, veil.SortingLayer) = (m_InGame.SpriteOf("veil"), SortingLayer.Named("World BG Overlay"));
        veil.Material = m_SceneBundle.Add("vignette", new Material("vignette", Shader.Parse("Sprites/Vignette")));
        var area = veil.Sprite.Area;
        veil.Material.Set("_RectInAtlas", new Vector4(area.X, area.Y, area.Width, area.Height));
        veil.IsEnabled = false;
        veil.SceneObject.AddComponent<Vignette>().m_Veil = veil;
        var colours = veil.SceneObject.AddComponent<VignetteComponentView>().m_Component;
        (colours.innerColor, colours.outerColor) =
            (Colour.Parse("#FFE27A").WithAlpha(0), Colour.Parse("#FFC21F").WithAlpha(0.8f));
        (colours.defaultInnerColor, colours.defaultOuterColor) =
            (colours.innerColor, colours.outerColor.WithAlpha(0));
        return vignette;
    }
}
