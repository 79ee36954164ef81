namespace Marrowick.Server;

/// <summary>What a call is answered, by the names under which the game looks for it.</summary>
internal sealed class Answer : Dictionary<string, object?>
{
    public byte[] Write(CallSecurity security) => JsonForm.Write(new Answer(this)
    {
        ["success"] = true,
        ["code"] = "OK",
        ["debugMessage"] = "",
        ["security"] = security,
    });

    public Answer() { }

    private Answer(Answer content) : base(content) { }
}
