namespace Marrowick.Server.Tests;

/// <summary>
/// Marks what a keen player does with a feature each day: a static method that takes a <see cref="Turn"/>. It pays only
/// for what is necessary. See <see cref="DayByDayTests"/>.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
internal sealed class HabitAttribute : Attribute;
