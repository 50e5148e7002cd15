/*
 * Writes developers' messages to the current stage's log, with the local time in front. The three
 * public methods differ only in level and meet in Write, which drops the message unless the
 * calling thread has a stage and the launch is a development one. Only past that check does TextOf
 * turn the message into text.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Text.Json;

namespace Ruzizezare.Client.Core;

/// <summary>What developers want to read. A release build keeps quiet, and logging never fails.</summary>
public static class Debug
{
    /// <summary>
    /// Without IncludeFields a Vector2 would come out as {}, since its X and Y are fields.
    /// </summary>
    private static readonly JsonSerializerOptions indented = new() { IncludeFields = true, WriteIndented = true };

    public static void Log(object? message) => Write(LogLevel.Info, message);

    public static void LogWarning(object? message) => Write(LogLevel.Warning, message);

    public static void LogError(object? message) => Write(LogLevel.Error, message);

    private static void Write(LogLevel level, object? message)
    {
        // Only the stage's own thread has a log to write to.
        if (!Stage.TryGetCurrent(out var stage) || !Launch.Current.IsDevelopment)
            return;
        var time = Launch.Current.Clock.GetLocalNow().ToString("HH:mm:ss.fff", CultureInfo.InvariantCulture);
        stage.Log.Write(level, $"[{time}] {TextOf(message)}");
    }

    [UnconditionalSuppressMessage("AOT", "IL3050", Justification = "Anything may be logged. What a published program cannot write out, it names.")]
    private static string? TextOf(object? message)
    {
        // A string goes in as it is, without the quotes and escapes that JSON would add.
        if (message is null or string)
            return (string?)message;
        try
        {
            return JsonSerializer.Serialize(message, message.GetType(), indented);
        }
        catch (Exception error) when (error is JsonException or NotSupportedException or InvalidOperationException)
        {
            // An object that refers back to itself ends up here, as the serializer gives up on it
            // with a JsonException.
            return message.ToString();
        }
    }
}
