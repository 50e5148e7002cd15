using Ruzizezare.Protocol.Core;
using Ruzizezare.Server;

namespace Ruzizezare.Desktop;

/// <summary>A server that the game is to be played on in place of the program's own. Its key, if one came with the address, is all that it is known by.</summary>
internal sealed record ChosenServer(Uri Address, string? Key)
{
    private const string Name = "server.txt", Others = "servers";

    public string Host => Address.IsDefaultPort ? Address.Host : $"{Address.Host}:{Address.Port}";

    /// <summary>Players belong to their server, and a server that knows a guest's device could pass for that guest: each server beyond this machine finds another one.
    /// Whoever opens his own accounts to friends stays who he is there, unless he has begun anew before.</summary>
    public string FolderIn(string folder)
    {
        var apart = Path.Combine(folder, Others, Key ?? Host.Replace(':', '_'));
        var isOwn = Key == null ? Address.IsLoopback : !Directory.Exists(apart) && Key == GameServer.FindKey(LocalServer.FolderIn(folder));
        return isOwn ? folder : apart;
    }

    /// <summary>All that the player may have data in, that of the program's own server first.</summary>
    public static IEnumerable<string> FoldersIn(string folder) =>
        Path.Combine(folder, Others) is var others && Directory.Exists(others) ? [folder, .. Directory.GetDirectories(others)] : [folder];

    /// <summary>Null, with the reason, for what cannot be a server, or not a safe one.</summary>
    public static ChosenServer? Read(string text, out string problem)
    {
        problem = $"{text} is no server's address.";
        if (!Uri.TryCreate(text, UriKind.Absolute, out var address) || address.Scheme is not ("ws" or "wss"))
            return null;
        problem = $"What leaves this machine has to be enciphered: {address.Host} is only spoken to at an address that begins with wss://";
        if (address.Scheme == "ws" && !address.IsLoopback)
            return null;
        var key = address.Fragment.TrimStart('#');
        problem = "The line that the server has printed was cut off: what follows the # is not whole.";
        if (address.Fragment != "" && !KeyFingerprint.IsOne(key))
            return null;
        problem = "";
        return new(new UriBuilder(address) { Fragment = "" }.Uri, key == "" ? null : key);
    }

    /// <summary>The one that the game was last started with: friends play more than one evening.</summary>
    public static ChosenServer? Recall(string? folder)
    {
        try
        {
            return folder != null && Path.Combine(folder, Name) is var file && File.Exists(file) ? Read(File.ReadAllText(file).Trim(), out _) : null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    /// <param name="server">Null for the program's own.</param>
    public static void Remember(string? folder, ChosenServer? server)
    {
        if (folder == null || server is { Address.IsLoopback: true })
            return;
        try
        {
            var file = Path.Combine(folder, Name);
            if (server != null)
                File.WriteAllText(file, server.Key == null ? $"{server.Address}" : $"{server.Address}#{server.Key}");
            else
                File.Delete(file);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"The server cannot be remembered: {error.Message}");
        }
    }
}
