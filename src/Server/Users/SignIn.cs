/*
 * Turns a UserGet request into a signed-in connection and the record that the client starts from.
 * Claims of membership are checked first, and one that fails ends the connection. Then a single
 * change of the books finds or opens the account, binds the connection to it, lets the sign-in
 * parts act and fills the record. The order inside that change matters, because the record shows
 * what the earlier steps have booked. Record and news are sent only after the change has gone
 * through.
 */
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Rewards;
using Ruzizezare.Server.Tables;

namespace Ruzizezare.Server.Users;

/// <summary>Signs players in as the guests of their devices, or as the members of a service that they prove to be.</summary>
internal sealed class SignIn(AccountStore accounts, Clients clients, ProfilePart profile, SocialMembers members, Parts<IUserRecordPart> parts, Parts<ISignInPart> signIns, Parts<IAfterSignIn> afterwards, RewardPayer rewards, GameTables tables, ServerSettings settings) : IFeature
{
    private const int FirstGold = 5000;
    private const int FirstGems = 50;
    private const int MustUpdate = 1, MayUpdate = 2;
    private const int CostOfRecord = 20; // messages, see Connection.Slow

    public void AddTo(MessageHandlers handlers) => handlers.On<UserGet>(RouterHeader.User, UserPayloadURI.UserGet, SendRecord);

    private void SendRecord(Connection connection, UserGet request)
    {
        var device = connection.Device ?? throw new WireException("A client signs in before it joins.");
        connection.Slow(CostOfRecord);
        var claims = MemberClaim.Read(request);
        // One unproven claim is enough to refuse the whole sign-in. Without claims the test is
        // passed, and the device signs in by itself.
        if (!claims.TrueForAll(claim => members.IsProven(claim, device)))
        {
            Refuse(connection, device);
            return;
        }
        // Filled inside the change but sent after it, behind the record. It stays empty when no
        // account is opened.
        var news = Array.Empty<WireMessage>();
        var record = Book(connection, books =>
        {
            books.LookAtClock();
            SocialMember.Leave(device, books);
            // The first claim in the list that leads to an account decides, and only if none does
            // is the device's own account taken.
            var known = claims.Select(claim => SocialMember.Find(claim.Service, claim.Id, books)).FirstOrDefault(static member => member is not null) ?? books.FindByDevice(device);
            // The caller's allowance is asked for only when nobody was found, so it does not keep
            // known players out.
            if (known is null && !connection.Caller.TryOpenAccount())
                return null;
            var account = known ?? Open(books, device, request);
            if (claims.Count > 0)
                SocialMembers.Enter(account.Id, claims, request, device, books);
            // This happens before the change is over, so Book has to take it back when a later
            // step throws.
            clients.SignIn(connection, account.Id);
            books.TellPurse(account.Id);
            var bookedClaims = Claims.Forget(account.Id, device, books);
            News.Forget(account.Id, device, books);
            if (Profile.IsLanguageCode(request.languageCode))
                books.Change<Profile>(account.Id, profile => profile.LanguageCode = request.languageCode!);

            signIns.Each(books, part => part.OnSignIn(account.Id, request, books));
            rewards.PayOwed(books, account.Id);
            // The steps above may have given gold or gems, so the account is looked up once more
            // before the record copies its purse.
            account = books.Find(account.Id)!;

            var record = new UserPayload { newlyCreated = known is null, updateType = GetUpdate(request), bookedClaims = bookedClaims };
            profile.AddTo(record, account, books);
            parts.Each(books, part => part.AddTo(record, account, books));
            var messages = new List<WireMessage>();
            // Whoever is sent for a newer version gets it all with that one. He could not read it now.
            if (record.updateType != MustUpdate)
                afterwards.Each(books, part => messages.AddRange(part.GetNews(account.Id, books)));
            news = News.Keep(messages, connection, books);
            return record;
        });
        // Null means one thing only: a new account was needed and the caller may not open one.
        if (record is null)
        {
            connection.Send(RouterHeader.User, UserPayloadURI.UserGetError, new UserGetError { Payload = new() { errorCode = SignInError.TooManyGuests, msg = "TOO_MANY_GUESTS" } });
            return;
        }
        // Whoever is sent away asks for no tables, and this one names the page of the new version.
        if (record.updateType == MustUpdate)
            tables.Send(connection, new() { type = ConfigMap.Of<AppConfig>().Type });
        connection.Send(new UserPayloadMessage { RouterHeader = RouterHeader.User, PayloadURI = UserPayloadURI.UserGet, Payload = record });
        foreach (var message in news)
            connection.Send(message);
    }

    /// <summary>When this fails, the line belongs to whom it did before: a new player's account is not kept then, and the next one gets its number.</summary>
    private UserPayload? Book(Connection connection, Func<Books, UserPayload?> signIn)
    {
        // Remembered before signIn runs, since that binds the connection to the account it finds
        // or opens.
        var former = connection.Player;
        try
        {
            return accounts.Change(signIn);
        }
        catch
        {
            clients.SignIn(connection, former);
            throw;
        }
    }

    /// <summary>
    /// A version that is missing or cannot be parsed gives 0, as does one that is new enough. The
    /// higher of the two lower bounds, from the settings and from the table, decides about
    /// MustUpdate. If that is 1.4 and the newest is 1.6, then 1.3 gives MustUpdate, 1.5 gives
    /// MayUpdate and 1.6 gives 0.
    /// </summary>
    private int GetUpdate(UserGet request)
    {
        var named = tables.GetConfig<AppConfig>().clients;
        return !Version.TryParse(request.appVersion, out var version) ? 0
            : version < settings.OldestClient || version < ClientVersions.Read(named?.oldest) ? MustUpdate
            : version < ClientVersions.Read(named?.newest) ? MayUpdate : 0;
    }

    /// <summary>The proof is forged or too old, so the device has to begin anew.</summary>
    private void Refuse(Connection connection, string device)
    {
        accounts.Change(books => SocialMember.Leave(device, books));
        connection.Send(RouterHeader.User, UserPayloadURI.UserGetError, new UserGetError { Payload = new() { errorCode = SignInError.IdentityRefused, msg = "SIGN_IN_EXPIRED" } });
        connection.Close();
    }

    /// <summary>
    /// Opens a guest's account with its first purse and profile, within the caller's change. A
    /// country code that is not two ASCII letters is stored as empty.
    /// </summary>
    private static Account Open(Books books, string device, UserGet request)
    {
        var account = books.Create(device);
        books.Give(account.Id, FirstGold, FirstGems);
        books.Write(account.Id, new Profile
        {
            Name = Profile.GuestName(account.Id),
            CountryCode = Profile.IsCountryCode(request.networkCountryCode) ? request.networkCountryCode! : "",
            AvatarId = Portraits.For(account.Id),
            HasFullXp = true,
            HasShortLevels = true,
        });
        // Looked up after Give, so that the result does not depend on whether the object from
        // Create shows the gift.
        return books.Find(account.Id)!;
    }
}
