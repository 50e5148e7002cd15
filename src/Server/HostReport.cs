using System.Globalization;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Users;
using Ruzizezare.Server.Vip;

namespace Ruzizezare.Server;

/// <summary>What players have left for the person who runs the server: complaints about each other, and how VIP members want to be reached.</summary>
internal static class HostReport
{
    /// <summary>Names the folder first: the server may keep its accounts in another one, and then it is no wonder that nothing follows.</summary>
    /// <exception cref="BooksException">The accounts cannot be opened, since the server runs, for instance.</exception>
    public static IReadOnlyList<string> Read(ServerSettings settings)
    {
        using var accounts = new AccountStore(settings.DataFolder, settings.Clock, settings.Secrets, settings.Log);
        var entries = accounts.Change(static books => (string[])[.. GetComplaints(books), .. GetContacts(books)]);
        return [entries.Length == 0 ? $"There are no reports in {settings.DataFolder}" : $"The reports in {settings.DataFolder}:", .. entries];
    }

    private static IEnumerable<string> GetComplaints(Books books) =>
        from entry in books.ReadAll<Complaints.Record>()
        from complaint in entry.Record.Complaints
        orderby complaint.At
        select string.Create(CultureInfo.InvariantCulture, $"{complaint.At:u}  {Describe(complaint.From, books)} reports {Describe(entry.Account, books)}, who wrote \"{OnOneLine(complaint.Message)}\"");

    private static IEnumerable<string> GetContacts(Books books) =>
        from entry in books.ReadAll<PersonalContact.ContactWish>()
        let wish = entry.Record
        where wish.IsAnswered
        let ways = new[] { wish.WritesHimself ? "will write on WhatsApp" : null, wish.Email, wish.Phone, wish.Telegram }.Where(static way => !string.IsNullOrWhiteSpace(way))
        select $"VIP member {Describe(entry.Account, books)}: {OnOneLine(string.Join(", ", ways))}";

    /// <summary>An account may have been deleted since.</summary>
    private static string Describe(long account, Books books) =>
        books.Find(account) is { } player ? $"{OnOneLine(books.Read<Profile>(account).Name)} ({player.GameCode})" : "a former player";

    private static string OnOneLine(string text) => text.ReplaceLineEndings(" ");
}
