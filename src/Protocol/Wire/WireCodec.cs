using System.Buffers;
using System.Buffers.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Ruzizezare.Protocol.Wire;

/// <summary>Turns records into JSON and messages into text frames, and back. Records are written whole: own members before
/// inherited ones, nothing left out. What a reader doesn't know is skipped, and what is absent keeps the constructor's value.</summary>
public static partial class WireCodec
{
    private static readonly JsonSerializerOptions options = new() { TypeInfoResolver = GeneratedResolver.In(RecordAssemblies.All), IncludeFields = true };

    // Names and chat lines go out as they are, not as escapes that take up to six times the room. The encoder belongs to the
    // writer: among the options it would switch the generated writing code off.
    private static readonly JsonWriterOptions plainText = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>The frame of a message: the Base64 text of its JSON, as bytes.</summary>
    public static byte[] ToFrame(WireMessage message)
    {
        var json = WriteTo(new ArrayBufferWriter<byte>(1024), message);
        var frame = new byte[Base64.GetMaxEncodedToUtf8Length(json.Length)];
        Base64.EncodeToUtf8(json, frame, out _, out _);
        return frame;
    }

    /// <summary>The JSON inside a frame.</summary>
    public static byte[] FromFrame(ReadOnlySpan<byte> frame)
    {
        var json = new byte[Base64.GetMaxDecodedFromUtf8Length(frame.Length)];
        return Base64.DecodeFromUtf8(frame, json, out _, out var length) == OperationStatus.Done
            ? json[..length]
            : throw new WireException("A frame is not Base64.");
    }

    /// <summary>The JSON of a message or a table, with all that its own type adds to the declared one.</summary>
    public static byte[] Write(object record) => WriteTo(new ArrayBufferWriter<byte>(1024), record).ToArray();

    public static T Read<T>(ReadOnlySpan<byte> json) where T : notnull => (T)Read(json, typeof(T));

    /// <summary>Reads a message in the envelope that the catalogue has for its address; one that it doesn't know reads as a bare
    /// envelope.</summary>
    public static WireMessage ReadMessage(ReadOnlySpan<byte> json, Sender sender)
    {
        var envelope = Read<WireMessage>(json);
        var address = WireCatalogue.Find(sender, envelope.RouterHeader, envelope.PayloadURI);
        if (address is null || address.Envelope == typeof(WireMessage))
            return envelope;
        try
        {
            return (WireMessage)Read(json, address.Envelope);
        }
        catch (WireException fault)
        {
            throw new WireException(fault.Message) { PayloadURI = envelope.PayloadURI };
        }
    }

    private static ReadOnlySpan<byte> WriteTo(ArrayBufferWriter<byte> buffer, object record)
    {
        using (var writer = new Utf8JsonWriter(buffer, plainText))
            JsonSerializer.Serialize(writer, record, options.GetTypeInfo(record.GetType()));
        return buffer.WrittenSpan;
    }

    public static object Read(ReadOnlySpan<byte> json, Type type)
    {
        try
        {
            return JsonSerializer.Deserialize(json, options.GetTypeInfo(type)) ?? throw new JsonException("There is no record.");
        }
        catch (JsonException fault)
        {
            var member = NameMember(fault.Path, type);
            // The parser's own words quote the text, which may be a password.
            throw new WireException($"{AddressOf(json, type)}: {member} cannot be read, at byte {fault.BytePositionInLine}.") { Member = fault.Path?.TrimStart('$', '.') };
        }
    }

    /// <summary>The way to the member at fault, as far as its names are our own: the keys of a dictionary are the sender's invention.</summary>
    private static string NameMember(string? path, Type type)
    {
        var known = "";
        foreach (var step in Steps().Matches(path ?? "").Select(static step => step.Value))
        {
            var info = options.GetTypeInfo(type);
            if (step[^1] == ']' || step.Skip(1).All(char.IsAsciiDigit))
                type = info.ElementType ?? type;
            else if (info.Properties.FirstOrDefault(member => member.Name == step[1..]) is { } member)
                type = member.PropertyType;
            else
                break;
            known += step;
        }
        return known.Length > 0 ? known.TrimStart('.') : "the whole";
    }

    [GeneratedRegex(@"\.\w+|\[\d+\]")]
    private static partial Regex Steps();

    private static string AddressOf(ReadOnlySpan<byte> json, Type type)
    {
        if (!type.IsSubclassOf(typeof(WireMessage))) return type.Name;
        try
        {
            var envelope = (WireMessage?)JsonSerializer.Deserialize(json, options.GetTypeInfo(typeof(WireMessage)));
            var known = WireCatalogue.Addresses.FirstOrDefault(address =>
                address.Envelope == type && address.RouterHeader == envelope?.RouterHeader && address.PayloadURI == envelope.PayloadURI);
            return known is null ? type.Name : $"{known.RouterHeader}/{known.PayloadURI}";
        }
        catch (JsonException)
        {
            return type.Name;
        }
    }
}
