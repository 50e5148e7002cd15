namespace Ruzizezare.Protocol.Wire;

public enum Sender
{
    Client,
    Server,
}

/// <summary>Marks a class of payload URIs with the router headers that they are sent on.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class RoutedOnAttribute(params string[] headers) : Attribute
{
    public IReadOnlyList<string> Headers => headers;
}

/// <summary>Says, on the constant of a payload URI, who sends it and in which envelope.</summary>
[AttributeUsage(AttributeTargets.Field)]
public abstract class SentFromAttribute(Sender sender, Type envelope) : Attribute
{
    public Sender Sender => sender;
    public Type Envelope => envelope;

    /// <summary>The router header, where it is not that of the other payload URIs of the class.</summary>
    public string? On { get; init; }
}

public sealed class FromClientAttribute<TEnvelope>() : SentFromAttribute(Sender.Client, typeof(TEnvelope)) where TEnvelope : WireMessage;

public sealed class FromServerAttribute<TEnvelope>() : SentFromAttribute(Sender.Server, typeof(TEnvelope)) where TEnvelope : WireMessage;
