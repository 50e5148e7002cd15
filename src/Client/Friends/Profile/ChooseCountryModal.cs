using Ruzizezare.Client.Core;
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
        var countries = ConfigManager.I.GetConfig<CountryConfig>().GetCountryMap();
        var present = UserManager.I.userData?.countryCode ?? "";
        Offer(
            present == ""
                ? new Choice("", LocaleManager.I.GetLocaleString("GLOBAL"))
                : new Choice(present, countries.GetValueOrDefault(present)?.name ?? "", Flag.NameOf(present)),
            from country in countries
            where country.Key != "" && country.Key != present
            select new Choice(country.Key, country.Value.name ?? country.Key, Flag.NameOf(country.Key)));
    }

    protected override void Save(string code)
    {
        PayloadSender.SendCountry(code);
        UserManager.I.userData!.countryCode = code;
        EventManager.I.TriggerEvent(EventType.CountryUpdated, code);
    }
}
