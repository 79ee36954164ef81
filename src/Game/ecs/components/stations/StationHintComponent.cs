/*
 * Pairs a station's animator with its hint triggers, of which there are none by default.
 */
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

[PlainView]
public sealed class StationHintComponent : IComponent
{
    public Animator? m_Animator;
    public StationHintTrigger[] m_Triggers = [];
}
