namespace Ruzizezare.Protocol.Core;

/// <summary>The number by which client and server speak of a table. Below 0, the table comes with the program only and is never sent.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class ConfigTypeAttribute(int number) : Attribute
{
    public int Number => number;

    /// <summary>What the table's files and the client's note of its version are called after, if not after its class.</summary>
    public string? Name { get; init; }

    /// <summary>The server alone goes by it, so whoever runs one can change it although it is never sent.</summary>
    public bool IsForServer { get; init; }
}
