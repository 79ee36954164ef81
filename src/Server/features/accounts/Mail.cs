using System.Globalization;
using System.Text;

namespace Marrowick.Server;

/// <summary>
/// Outgoing e-mails. They are written as files to the folder "outbox" beside the save, for the operator to send.
/// </summary>
internal static class Mail
{
    private const string Sender = "Marrowick <nell@marrowick.localhost>";

    /// <param name="kind">Prefix of the text ids: "mail:KIND:subject" and "mail:KIND:body".</param>
    /// <param name="code">Code that the body contains.</param>
    public static void Send(Turn turn, string playerId, string address, string kind, string code)
    {
        var texts = turn.Documents.TextsIn(turn.StateOf<AccountState>(playerId).Language);
        var subject = texts.FindText($"mail:{kind}:subject");
        var body = texts.FindText($"mail:{kind}:body").Replace("[1]", code).Replace("\\n", "\r\n");
        var date = DateTimeOffset.FromUnixTimeMilliseconds(turn.Now).ToString("R", CultureInfo.InvariantCulture);
        var letter = string.Join(
            "\r\n",
            $"From: {Sender}",
            $"To: {address}",
            $"Subject: =?utf-8?B?{Encode(subject)}?=",
            $"Date: {date.Replace("GMT", "+0000")}",
            "MIME-Version: 1.0",
            "Content-Type: text/plain; charset=utf-8",
            "Content-Transfer-Encoding: base64",
            "",
            Convert.ToBase64String(Encoding.UTF8.GetBytes(body), Base64FormattingOptions.InsertLineBreaks),
            "");
        var folder = Directory.CreateDirectory(FolderOf(turn));
        var name = Path.Combine(folder.FullName, Secrets.Hash(playerId)[..16]);
        // Written as a draft first, so that a full disk is noticed now; sent once the code is saved.
        var draft = $"{name}-{kind}.draft";
        File.WriteAllText(draft, letter, Encoding.ASCII);
        var file = $"{name}-{turn.NewId()}.eml";
        turn.WhenSaved(() => File.Move(draft, file));
    }

    /// <summary>Deletes all e-mails to the current player.</summary>
    public static void DeleteAll(Turn turn)
    {
        var folder = FolderOf(turn);
        if (!Directory.Exists(folder))
            return;
        foreach (var file in Directory.GetFiles(folder, $"{Secrets.Hash(turn.PlayerId)[..16]}-*"))
            File.Delete(file);
    }

    private static string FolderOf(Turn turn) => Path.Combine(turn.Options.Folder, "outbox");

    private static string Encode(string text) => Convert.ToBase64String(Encoding.UTF8.GetBytes(text));
}
