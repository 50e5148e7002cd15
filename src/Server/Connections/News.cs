using System.Text;
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Connections;

/// <summary>
/// Keeps what players are paid or told without having asked. It may be lost with the line, and no question is left then that the client could repeat. So
/// it is numbered: a client that comes back says how much it has heard, and gets the rest.
/// </summary>
internal static class News
{
    /// <summary>Of a device. Far fewer are on the way at once.</summary>
    private const int MostKept = 50;

    /// <summary>To be sent in this order, by the thread that hears the device.</summary>
    public static WireMessage[] Keep(IEnumerable<WireMessage> news, Connection connection, Books books)
    {
        var messages = news.ToArray();
        if (messages.Length > 0)
            books.Change<KeptNews>(connection.Account, all =>
            {
                var device = Books.Digest(connection.Device!);
                var kept = all.ByDevice.GetValueOrDefault(device) ?? [];
                var last = kept.Count > 0 ? kept[^1].Number : 0;
                foreach (var message in messages)
                {
                    message.Sequence = -++last;
                    kept.Add(new() { Number = last, Json = Encoding.UTF8.GetString(WireCodec.Write(message)) });
                }
                all.ByDevice[device] = [.. kept.TakeLast(MostKept)];
            });
        return messages;
    }

    /// <param name="heard">The number of the last message that the client knows.</param>
    public static IEnumerable<WireMessage> FindUnheard(int heard, Connection connection, Books books) =>
        (books.Read<KeptNews>(connection.Account).ByDevice.GetValueOrDefault(Books.Digest(connection.Device!)) ?? [])
            .Where(message => message.Number > heard).Select(static message => WireCodec.ReadMessage(Encoding.UTF8.GetBytes(message.Json), Sender.Server));

    /// <summary>The record that the device is about to get knows of all that was booked, and the count begins anew.</summary>
    public static void Forget(long account, string device, Books books)
    {
        var all = books.Read<KeptNews>(account);
        if (all.ByDevice.Remove(Books.Digest(device)))
            books.Write(account, all);
    }
}

internal sealed class KeptNews : IRecord
{
    public static string Key => "kept-news";

    /// <summary>By the device's digest, the oldest first.</summary>
    public Dictionary<string, List<KeptMessage>> ByDevice = [];
}

internal sealed class KeptMessage
{
    public int Number;
    public string Json = ""; // the whole message
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(KeptNews))]
internal sealed partial class KeptNewsJson : JsonSerializerContext;
