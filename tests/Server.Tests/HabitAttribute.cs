namespace Marrowick.Server.Tests;

/// <summary>
/// What a keen player does with a feature each day: a static method that takes a <see cref="Turn"/>. He pays for nothing
/// that he could not do without. See <see cref="DayByDayTests"/>.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
internal sealed class HabitAttribute : Attribute;
