using System.Globalization;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Rewards;

namespace Ruzizezare.Server.Users;

/// <summary>Signs players in as the guests of their devices. A name that a social network gave them proves nothing here, so it is not taken.</summary>
internal sealed class SignIn(AccountStore accounts, ProfilePart profile, Parts<IUserRecordPart> parts, Parts<IArrivalPart> arrivals, Parts<ISignInPart> signIns, Parts<IAfterSignIn> afterwards, RewardPayer rewards) : IFeature
{
    private const int FirstGold = 5000;
    private const int FirstGems = 50;

    public void AddTo(MessageHandlers handlers) => handlers.On<UserGet>(RouterHeader.User, UserPayloadURI.UserGet, SendRecord);

    private void SendRecord(Connection connection, UserGet request)
    {
        var device = connection.Device ?? throw new WireException("A client signs in before it joins.");
        var record = accounts.Change(books =>
        {
            var known = books.FindByDevice(device);
            var account = known ?? Open(books, device, request);
            connection.Account = account.Id;
            if (Profile.IsLanguageCode(request.languageCode))
                books.Change<Profile>(account.Id, profile => profile.LanguageCode = request.languageCode!);

            if (known is null)
                arrivals.Each(books, part => part.OnArrival(account.Id, request, books));
            signIns.Each(books, part => part.OnSignIn(account.Id, request, books));
            rewards.PayOwed(books, account.Id);
            account = books.Find(account.Id)!;

            var record = new UserPayload { newlyCreated = known is null };
            profile.AddTo(record, account, books);
            parts.Each(books, part => part.AddTo(record, account, books));
            return record;
        });
        connection.Send(new UserPayloadMessage { RouterHeader = RouterHeader.User, PayloadURI = UserPayloadURI.UserGet, Payload = record });
        var news = new List<WireMessage>();
        accounts.Change(books => afterwards.Each(books, part => news.AddRange(part.GetNews(connection.Account, books))));
        news.ForEach(connection.Send);
    }

    private static Account Open(Books books, string device, UserGet request)
    {
        var account = books.Create(device);
        books.Give(account.Id, FirstGold, FirstGems);
        books.Write(account.Id, new Profile
        {
            Name = string.Create(CultureInfo.InvariantCulture, $"Guest{account.Id}"),
            CountryCode = Profile.IsCountryCode(request.networkCountryCode) ? request.networkCountryCode! : "",
            AvatarId = Portraits.For(account.Id),
        });
        return books.Find(account.Id)!;
    }
}
