namespace Marrowick.Engine;

/// <summary>What an <see cref="InputField"/> accepts. Anything else that is typed or pasted is left out.</summary>
public enum InputContent
{
    Standard,

    /// <summary>Digits, after a minus if there is one.</summary>
    Integer,

    /// <summary>The same with a point.</summary>
    Decimal,

    /// <summary>The letters A to Z, large or small, and digits.</summary>
    Alphanumeric,

    EmailAddress,

    /// <summary>Shown as dots, and never copied to the clipboard.</summary>
    Password,

    /// <summary>Digits, shown as dots.</summary>
    Pin,
}
