/*
 * Draws random values, reads the position and scale of an object, calculates with them, and uses
 * the results for a camera view and a tween. Values travel between the nodes by binding name only,
 * so a node must come after the one that binds what it reads.
 */
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class ValueCutscene() : CutsceneSample("Values")
{
    public override void Write(GraphStep start, SampleThings things)
    {
        // The stage has weight 0 against 1 for the buoy, so "thing" comes out as the buoy.
        var sized = start.Then(Spawn(things.Thing, "prop"))
            .Then(new RandFloatNode { minParam = Param.Of(1f), maxParam = Param.Of(2f), bindingName = "size" })
            .Then(new RandBoolNode { weightParam = Param.Of(0.3f), bindingName = "isLeft" })
            .Then(new RandStringNode { options = ["one", "two"], weights = [1, 2], decay = 0.5f, bindingName = "text" })
            .Then(new RandGameObjectNode
            {
                options = [Param.From("prop"), Param.From("stage")], weights = [1, 0], bindingName = "thing",
            });
        // Both calculations write over a binding they read. With a scale of (1, 1) and a size of
        // 1.5, "scale" becomes (1.5, 1.5); "place" is likewise replaced by its combination with
        // "point".
        var placed = sized.Then(new RandPointInColliderNode
        {
            colliderGameObj = Param.From("thing"), bindingName = "point",
        }).Then(new ExtractPositionNode { prefab = Param.From("thing"), bindingName = "place" })
            .Then(new ExtractScaleNode { prefab = Param.From("thing"), bindingName = "scale" })
            .Then(new MathVec2FloatOpNode
            {
                operation = MathVec2FloatOpNode.Operation.Multiply, vec2Param = Param.From("scale"),
                floatParam = Param.From("size"), outputBindingName = "scale",
            }).Then(new MathVec2Vec2OpNode
            {
                arg1Param = Param.From("point"), arg2Param = Param.From("place"), outputBindingName = "place",
            });
        // This node and the tween both follow the calculations, so they see the new "place", not
        // the one first extracted.
        placed.Then(new MakeCameraParamsNode
        {
            posParam = Param.From("place"), zoomParam = Param.From("size"), outputBindingName = "view",
        });
        placed.Then(new TweenTransformNode
        {
            transformObjectParam = Param.From("thing"), targetPositionParam = Param.From("place"),
            targetScaleParam = Param.From("scale"), tweenTimeParam = Param.Of(0.5f),
        });
    }
}
