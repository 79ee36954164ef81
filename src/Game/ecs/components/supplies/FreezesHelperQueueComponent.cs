/*
 * Marks by presence alone an entity that freezes the helper queue.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class FreezesHelperQueueComponent : Cloneable, IComponent;
