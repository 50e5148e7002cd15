using System.Text;
using System.Text.RegularExpressions;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Table;

/// <summary>Links to the game that players send each other.</summary>
public static partial class ShareLink
{
    private const string Base = "ruzizezare://invite?PY=";

    public static string Write(ShareData data) => Base + Uri.EscapeDataString(Encoding.UTF8.GetString(WireCodec.Write(data)));

    /// <summary>Whether such a link stands somewhere in a text: people copy the whole message.</summary>
    public static bool IsIn(string text) => Payload().IsMatch(text);

    /// <summary>Null if there is no such link in the text, or a broken one.</summary>
    public static ShareData? Read(string text)
    {
        if (Payload().Match(text) is not { Success: true } found)
            return null;
        var json = Uri.UnescapeDataString(found.Groups["data"].Value);
        return Parse(json) ?? Parse(WithoutBackslashes(json));
    }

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

    [GeneratedRegex(@"[?&]PY=(?<data>[^&#\s]+)")]
    private static partial Regex Payload();
}
