namespace Marrowick.Entities.Bench;

/// <summary>
/// Numbers as types: 5 is One of Zero of One of None. A generic class gets machine code of its own for each, so
/// that 120 systems cost what 120 hand-written ones would.
/// </summary>
public static class TypeNumber
{
    public interface INumber
    {
        static abstract int Value { get; }
    }

    public static Type For(int value) => value == 0
        ? typeof(None)
        : (value % 2 == 0 ? typeof(Zero<>) : typeof(One<>)).MakeGenericType(For(value / 2));

    public readonly struct None : INumber
    {
        public static int Value => 0;
    }

    public readonly struct Zero<THigher> : INumber where THigher : INumber
    {
        public static int Value => 2 * THigher.Value;
    }

    public readonly struct One<THigher> : INumber where THigher : INumber
    {
        public static int Value => 2 * THigher.Value + 1;
    }
}
