/*
 * Serializes the user for AndroidCustomerSupport.Login, leaving out values that are null or empty.
 */
namespace Marrowick.Game;

/// <summary>User of the help desk. Empty values are not sent.</summary>
public sealed record UserInfo(string? UserID, string? UserName, string? UserEmail, string? JwtToken) : SupportRecord
{
    public override void WriteObject(JsonStringer json)
    {
        Write("USERID", UserID);
        Write("NAME", UserName);
        Write("EMAIL", UserEmail);
        Write("JWT_TOKEN", JwtToken);

        // A UserID of "7" is written as "VCC_LOGIN_INFO_USERID" with "7", while an empty one
        // leaves no key at all.
        void Write(string key, string? value)
        {
            if (!string.IsNullOrEmpty(value))
                json.KeyValue("VCC_LOGIN_INFO_" + key, value);
        }
    }
}
