/*
 * Ties a type of speaker to the text object and animator of its bubble, with the animator's asset
 * name.
 */
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

[PlainView]
public sealed class SpeechBubbleSpeakerComponent : Cloneable, IComponent
{
    public ReactionType speakerType;
    public SceneObject? text;
    public Animator? animator;
    public string animatorAssetName = "";
}
