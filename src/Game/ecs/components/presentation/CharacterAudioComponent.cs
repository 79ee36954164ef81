/*
 * Names a character's customer sounds for requesting, eating, anger and two degrees of happiness,
 * each empty until set.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

[PlainView]
public sealed class CharacterAudioComponent : Cloneable, IComponent
{
    public string customerRequestAudio = "";
    public string customerEatAudio = "";
    public string customerAngryAudio = "";
    public string customerHappyAudio = "";
    public string customerVeryHappyAudio = "";
}
