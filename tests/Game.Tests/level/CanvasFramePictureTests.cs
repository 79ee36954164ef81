/*
 * Draws a canvas mesh offscreen and checks single pixels, to show that its unit square is
 * stretched to the size of the element and placed by the pivot.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Engine.Tests;

namespace Marrowick.Game.Tests;

public sealed class CanvasFramePictureTests : PictureTest
{
    [OffscreenFact]
    public void A_frame_is_stretched_over_its_element_whatever_the_pivot()
    {
        // With the pivot at 200,150 the element reaches from 150 to 350 across and from 50 to 150
        // up, so 147 and 155 lie just outside.
        var place = new CanvasTransform { SizeDelta = new Vector2(200, 100), Pivot = new Vector2(0.25f, 1) };
        var shown = SceneObject.Create("Shown", AddCanvas().SceneObject, place).AddComponent<CanvasMesh>();
        shown.Mesh = new CanvasMeshData
        {
            vertices = [new(-0.5f, -0.5f, 0), new(-0.5f, 0.5f, 0), new(0.5f, 0.5f, 0), new(0.5f, -0.5f, 0)],
            colors32 = [new Colour(1, 0, 0), new Colour(1, 0, 0), new Colour(0, 0, 1), new Colour(0, 0, 1)],
            triangles = [0, 1, 2, 0, 2, 3],
        };

        // The centre of the picture is on its upper edge, a quarter from the left.
        AssertPicture(
            "#FF0000 at 152,145; #FF0000 at 152,55; #0000FF at 347,145; #000000 at 147,100; #000000 at 200,155");

        // Leaves out the colours, and the same shape is then drawn in white.
        shown.Mesh = new CanvasMeshData { vertices = shown.Mesh.vertices, triangles = shown.Mesh.triangles };
        AssertPicture("#FFFFFF at 152,145; #FFFFFF at 347,55");
    }
}
