namespace Ruzizezare.Protocol.Wire;

/// <summary>A request whose payload is written although there is none.</summary>
public class EmptyRequest : WireMessage<NoPayload>;

public class NoPayload;
