using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Core;

/// <summary>A table on its way to the client.</summary>
public sealed class ConfigMessage<T> : WireMessage<T>, IConfigMessage where T : Config
{
    Config? IConfigMessage.Table { get => Payload; set => Payload = (T?)value; }
}

public interface IConfigMessage
{
    Config? Table { get; set; }
}
