/*
 * Offers the countries of the configuration in a choice dialog, with the player's present one
 * first, and hands the chosen code to UserManager.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Friends;

/// <summary>Where the player comes from: others see the flag beside his name.</summary>
public sealed class ChooseCountryModal : ChoiceModal
{
    protected override string Heading => "COUNTRY";

    protected override bool IsLong => true;

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        var present = UserManager.I.userData?.countryCode ?? "";
        // The present country is left out of the rest, so it appears once. The others are sorted
        // by their shown names under the rules of the game's language, not by code.
        Offer(
            Describe(present),
            ConfigManager.I.GetConfig<CountryConfig>().GetCountryMap().Keys
                .Where(code => code != "" && code != present)
                .Select(Describe)
                .OrderBy(static country => country.Name, StringComparer.Create(LocaleManager.I.Culture, ignoreCase: true)));

        // An empty code still makes a choice, but one without a flag.
        static Choice Describe(string code) => new(code, CountryNames.Find(code), code == "" ? null : Flag.NameOf(code));
    }

    protected override void Save(string code) => UserManager.I.ChangeCountry(code);
}
