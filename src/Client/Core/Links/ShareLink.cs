using System.Text;
using System.Text.RegularExpressions;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Core;

/// <summary>What the links to the game look like that players send each other.</summary>
public static partial class ShareLink
{
    /// <summary>Under this name a link carries what it has to tell.</summary>
    public const string PayloadKey = "PY";

    public static string WritePayload(ShareData data) => Encoding.UTF8.GetString(WireCodec.Write(data));

    /// <param name="start">Everything up to the payload.</param>
    public static string Write(string start, string payload) => start + Uri.EscapeDataString(payload);

    /// <summary>Programs that show messages make only such links clickable.</summary>
    public static bool IsOfWeb(string link) => link.StartsWith("http", StringComparison.Ordinal);

    /// <summary>Whether such a link stands somewhere in a text: people copy the whole message.</summary>
    public static bool IsIn(string text) => Payload().IsMatch(text);

    /// <summary>What the first such link in a text carries, or nothing.</summary>
    public static string FindPayload(string text) => Uri.UnescapeDataString(Payload().Match(text).Groups["data"].Value);

    /// <summary>Null if it makes no sense.</summary>
    public static ShareData? ReadPayload(string payload) => Parse(payload) ?? Parse(WithoutBackslashes(payload));

    private static ShareData? Parse(string json)
    {
        try
        {
            return WireCodec.Read<ShareData>(Encoding.UTF8.GetBytes(json));
        }
        catch (WireException)
        {
            return null;
        }
    }

    /// <summary>Some link services put a backslash before each quotation mark.</summary>
    private static string WithoutBackslashes(string json)
    {
        try
        {
            return Regex.Unescape(json);
        }
        catch (RegexParseException)
        {
            return "";
        }
    }

    [GeneratedRegex($@"[?&]{PayloadKey}=(?<data>[^&#\s]+)")]
    private static partial Regex Payload();
}
