/*
 * Marks an entity whose movement resumes after the countdown; it holds no timer itself.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class ResumePathingAfterCountdownComponent : Cloneable, IComponent;
