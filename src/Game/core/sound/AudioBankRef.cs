/*
 * Component that holds an optional reference to a sound bank.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class AudioBankRef : Component
{
    public SoundBank? audioBankReference;
}
