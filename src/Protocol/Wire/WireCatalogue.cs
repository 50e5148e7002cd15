using System.Collections.Frozen;
using System.Reflection;

namespace Ruzizezare.Protocol.Wire;

/// <summary>One kind of message: who sends it, where to, and its envelope. Without a payload URI it stands for every URI of the
/// header.</summary>
public sealed record WireAddress(Sender Sender, string RouterHeader, string? PayloadURI, Type Envelope);

/// <summary>Every message that client and server know, gathered from the marks beside the payload URIs. So a feature enters its
/// messages where it declares them.</summary>
public static class WireCatalogue
{
    private static readonly FrozenDictionary<(Sender, string, string?), WireAddress> byKey =
        Collect().ToFrozenDictionary(address => (address.Sender, address.RouterHeader, address.PayloadURI));

    public static IReadOnlyCollection<WireAddress> Addresses => byKey.Values;

    public static WireAddress? Find(Sender sender, string? routerHeader, string? payloadUri) =>
        routerHeader is null ? null
        : byKey.GetValueOrDefault((sender, routerHeader, payloadUri)) ?? byKey.GetValueOrDefault((sender, routerHeader, null));

    private static IEnumerable<WireAddress> Collect() =>
        from type in RecordAssemblies.Types
        let headers = type.GetCustomAttribute<RoutedOnAttribute>()?.Headers
        where headers is not null || type == typeof(RouterHeader)
        from field in type.GetFields()
        from mark in field.GetCustomAttributes<SentFromAttribute>()
        let text = (string)field.GetRawConstantValue()!
        from address in headers is null
            ? [new WireAddress(mark.Sender, text, null, mark.Envelope)]
            : (mark.On is null ? headers : [mark.On]).Select(header => new WireAddress(mark.Sender, header, text, mark.Envelope))
        select address;
}
