using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Session;

/// <summary>What this program has said and the server has not confirmed. It may be lost with the line, and is said again on the next one.</summary>
internal sealed class Unheard
{
    /// <summary>Who comes back later has something else in mind by then.</summary>
    private const double SecondsOfWorth = 180;

    /// <summary>Far more than a person says in that time.</summary>
    private const int Most = 200;

    private readonly Queue<(int Number, double Since, byte[] Frame)> kept = new();
    private int last = 1; // the server begins to count there
    private int confirmed; // the last word that was kept until the server had heard it

    /// <summary>Numbers a message, unless whoever sends it asks again by himself.</summary>
    /// <returns>What goes out.</returns>
    public byte[] Keep(WireMessage message)
    {
        DropOld();
        if (IsAskedAgain(message) || kept.Count == Most)
            return WireCodec.ToFrame(message);
        message.Count = ++last;
        var frame = WireCodec.ToFrame(message);
        message.Count = 0; // it may be sent once more, and counts anew then
        kept.Enqueue((last, Stage.Current.RealTime, frame));
        return frame;
    }

    /// <summary>The server has heard all up to this number.</summary>
    public void Confirm(int number)
    {
        while (kept.TryPeek(out var next) && next.Number <= number)
            confirmed = kept.Dequeue().Number;
    }

    /// <summary>For how many seconds the server has left something unconfirmed. An older one never confirms anything, and may hear well.</summary>
    public double Age => confirmed > 0 && kept.TryPeek(out var oldest) ? Stage.Current.RealTime - oldest.Since : 0;

    /// <summary>The line is back.</summary>
    /// <param name="heard">0 for a server that knows nothing of this run: it is older, or has been started anew. It may have carried out everything, and a gift
    /// must not be paid for twice.</param>
    /// <returns>What has to be said again.</returns>
    public IEnumerable<byte[]> TakeUp(int heard)
    {
        // One that has heard less than was confirmed was started anew, too: its first answer was lost with the line.
        if (heard < Math.Max(1, confirmed))
        {
            Forget();
            confirmed = 0;
        }
        Confirm(heard);
        DropOld();
        return kept.Select(static message => message.Frame);
    }

    public void Forget() => kept.Clear();

    private void DropOld()
    {
        while (kept.TryPeek(out var next) && Stage.Current.RealTime - next.Since > SecondsOfWorth)
            kept.Dequeue();
    }

    /// <summary>Whoever waits for an answer: a request, the way into a game and back into it.</summary>
    private static bool IsAskedAgain(WireMessage message) => message is RoomJoinMessage or RoomCheckMessage or SpectatorRoomJoinMessage || message.QuestionNumber != 0;
}
