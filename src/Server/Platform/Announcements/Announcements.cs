using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Platform.Announcements;

/// <summary>
/// Shows all players what stands in a file beside the accounts, with a heading in the first line. Each player reads it once: those who are online at
/// once, the others when they come back or sign in, as long as the file is there.
/// </summary>
internal sealed class Announcements(AccountStore accounts, Clients clients, ServerSettings settings) : IFeature, IAfterSignIn, IBackgroundPart
{
    public const string FileName = "announcement.txt";

    private const int LongestText = 2000;

    private static readonly TimeSpan untilNextLook = TimeSpan.FromSeconds(2);

    private readonly CancellationTokenSource end = new();
    private Task watching = Task.CompletedTask;
    private DateTime written;
    private volatile string word = ""; // what stands in the file

    public void AddTo(MessageHandlers handlers) => handlers.On<AnnouncementData>(RouterHeader.Announcement, null, (_, announcement) =>
    {
        if (!settings.IsDevelopment)
            throw new WireException("A player wants to speak for the server.");
        foreach (var player in clients.SignedIn)
            player.Send(MakeMessage(announcement));
    });

    public IEnumerable<WireMessage> GetNews(long account, Books books)
    {
        var latest = word;
        if (latest == "" || books.Read<ReadAnnouncement>(account).Text == latest)
            return [];
        books.Write(account, new ReadAnnouncement { Text = latest });
        var (title, text) = latest.Split('\n', 2) is [var first, var rest] ? (first, rest) : ("", latest);
        return [MakeMessage(new() { Title = title.Trim(), Message = text.Trim(), ButtonText = "OKAY", CanClose = true })];
    }

    public void Start()
    {
        if (settings.DataFolder is not { } folder)
            return;
        clients.CameBack += Tell;
        watching = WatchAsync(Path.Combine(folder, FileName));
    }

    public async Task StopAsync()
    {
        await end.CancelAsync();
        await watching;
    }

    private async Task WatchAsync(string file)
    {
        using var looks = new PeriodicTimer(untilNextLook, settings.LineClock);
        try
        {
            do
                Look(file);
            while (await looks.WaitForNextTickAsync(end.Token));
        }
        catch (OperationCanceledException)
        {
        }
    }

    /// <summary>A look that fails is no reason to miss the next announcement. Players who are not told now are told when they come back or sign in.</summary>
    private void Look(string file)
    {
        try
        {
            if (!Read(file))
                return;
            // Whoever no longer answers has not read it.
            foreach (var player in clients.SignedIn)
                player.WhenHeard(() => Tell(player));
        }
        catch (Exception error)
        {
            settings.Log($"The announcement does not reach all players: {error.Message}");
        }
    }

    /// <summary>True if there is something new.</summary>
    private bool Read(string file)
    {
        // A file that is not there has a time, too.
        if (File.GetLastWriteTimeUtc(file) is var now && now == written)
            return false;
        var text = File.Exists(file) ? File.ReadAllText(file).Trim() : "";
        (written, word) = (now, text[..Math.Min(text.Length, LongestText)]);
        return word != "";
    }

    private void Tell(Connection player)
    {
        foreach (var message in accounts.Change(books => News.Keep(GetNews(player.Account, books), player, books)))
            player.Send(message);
    }

    private static AnnouncementDataMessage MakeMessage(AnnouncementData announcement) => new() { RouterHeader = RouterHeader.Announcement, Payload = announcement };

    internal sealed class ReadAnnouncement : IRecord
    {
        public static string Key => "ReadAnnouncement";

        public string Text = "";
    }
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(Announcements.ReadAnnouncement))]
internal sealed partial class AnnouncementRecords : JsonSerializerContext;
