using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Core;

/// <summary>Asks for a table. The answer is the table's own message.</summary>
public class GetConfig
{
    [JsonPropertyName("TY")] public int type; // the number of a table
    [JsonPropertyName("os")] public int os; // 1 Android, 2 iPhone, 0 any other
    [JsonPropertyName("cv")] public int clientVersion;
}

public class GetConfigMessage : WireMessage<GetConfig>;

/// <summary>Tells by which versions a client plays that comes back after its line was broken. It is answered only if the server plays by others now.</summary>
public class TableVersionsMessage : WireMessage<Dictionary<int, int>>;
