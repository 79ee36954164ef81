namespace System.Runtime.CompilerServices;

/// <summary>Required by the compiler for records, but missing in .NET Standard.</summary>
internal static class IsExternalInit;
