namespace Marrowick.Engine;

/// <summary>Characters that an <see cref="InputField"/> accepts. Others are ignored when typed or pasted.</summary>
public enum InputContent
{
    Standard,

    /// <summary>Digits with an optional leading minus.</summary>
    Integer,

    /// <summary>Digits with an optional leading minus and a decimal point.</summary>
    Decimal,

    /// <summary>Letters A to Z in either case, and digits.</summary>
    Alphanumeric,

    EmailAddress,

    /// <summary>Shown as dots, and never copied to the clipboard.</summary>
    Password,

    /// <summary>Digits, shown as dots.</summary>
    Pin,
}
