using System.Text;
using System.Text.Json;

namespace Ruzizezare.Protocol.Wire;

/// <summary>The text of a message for the traffic log, without what would let a reader of the log act as the player, or show his purchases as his own.</summary>
public static class TrafficLog
{
    // The last two are the device's identity, which is all that a guest signs in with.
    private static readonly string[] secretKeys = ["fbt", "email", "apid", "apt", "pnt", "idfa", "SID", "TX", "DI", "did"];

    public static string TextOf(ReadOnlySpan<byte> json)
    {
        var text = new StringBuilder();
        var reader = new Utf8JsonReader(json);
        int copied = 0, harmless = 0;
        try
        {
            while (reader.Read())
            {
                harmless = (int)reader.BytesConsumed;
                if (reader.TokenType != JsonTokenType.PropertyName || !IsSecret(reader.ValueSpan)) continue;
                reader.Read();
                var secret = (int)reader.TokenStartIndex;
                reader.Skip();
                text.Append(Encoding.UTF8.GetString(json[copied..secret])).Append("\"***\"");
                copied = harmless = (int)reader.BytesConsumed;
            }
            return text.Append(Encoding.UTF8.GetString(json[copied..])).ToString();
        }
        catch (JsonException)
        {
            // Past the fault nothing tells a key from a value, so the rest stays out.
            return text.Append(Encoding.UTF8.GetString(json[copied..harmless])).Append('…').ToString();
        }
    }

    // The user record writes some of these keys in capitals.
    private static bool IsSecret(ReadOnlySpan<byte> key)
    {
        foreach (var secret in secretKeys)
            if (Ascii.EqualsIgnoreCase(key, secret)) return true;
        return false;
    }
}
