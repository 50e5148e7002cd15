/*
 * Lets a player enter a phone number in two parts, a country's code picked from a drop-down list
 * and the remaining digits typed into a field. The constructor only builds and connects the
 * widgets; the countries and the first choice come from Setup, which also resets the form for
 * another use. Setup gives each row's data the Choose callback, so a tap on a row runs through
 * that data back into Choose, which shows the flag and code and closes the list. The widgets
 * themselves hold the result, and PhoneCode and PhoneNumber read it from there.
 */
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Ui;

/// <summary>A phone number: the country's code, chosen from a list with its flag, and the rest to type.</summary>
public class PhoneNumberLayout : Row
{
    /// <summary>
    /// Counts only what is typed; the country's code stands in its own label and takes nothing from
    /// this limit.
    /// </summary>
    private const int LongestNumber = 15;

    private readonly Sprite flag = new() { Width = 42, Height = 28 };
    private readonly Label phoneCode = new() { Style = Styles.Label };
    private readonly TextField number = new() { Style = Styles.Label, WholeNumbers = true, CharacterLimit = LongestNumber, Left = 16, Right = 16, Top = 0, Bottom = 0 };
    private readonly DynamicScrollView countries = new() { Left = 0, Right = 0, Top = 8, Bottom = 8, FadeLength = 30 };
    private readonly Node list;

    public PhoneNumberLayout()
    {
        // In front of whatever stands below the number.
        list = new Node { IgnoreLayout = true, Left = 0, Right = 0, Top = 68, Height = 400, Layer = 1, Active = false, CatchesPointer = true, Surface = new PanelSurface(), Children = { countries } };
        var codeButton = new CodeButton(() => list.Active = !list.Active) { Children = { flag, phoneCode, new Sprite(Icons.ChevronDown) { Width = 22, Height = 22, Tint = Palette.Mist300 } } };
        Children.Add(codeButton);
        Children.Add(new Node { Grow = 1, Height = 60, Surface = new WellSurface(), Children = { number } });
        Children.Add(list);
        Children.Add(new BgToolTipHandler(list, codeButton));
    }

    public string PhoneCode => phoneCode.Text;
    public string PhoneNumber => number.Text;

    /// <summary>Empties the number and chooses the player's own country, or the first one if that has no phone code.</summary>
    public void Setup()
    {
        // A missing list counts as empty. Dropping countries without a phone code here is what
        // lets Choose and the rows treat PhoneCode as present.
        var reachable = (ConfigManager.I.GetConfig<CountryConfig>().countries ?? []).Where(country => !string.IsNullOrEmpty(country.PhoneCode)).ToArray();
        countries.SetData(reachable.Select(country => new PhoneCodeScrollData(country, Choose)));
        list.Active = false;
        number.Text = "";
        var own = SignedInPlayer.I?.CountryCode;
        // The code must match exactly. If own is a country that was filtered out, the first search
        // gives null and the first remaining country is taken; if none remains, Choose is not
        // called and flag and code stay as they were.
        if ((reachable.FirstOrDefault(country => country.code == own) ?? reachable.FirstOrDefault()) is { } chosen)
            Choose(chosen);
    }

    protected override void Build()
    {
        Height = 60;
        Gap = 12;
    }

    private void Choose(Country country)
    {
        flag.PictureName = Flag.NameOf(country.code);
        phoneCode.Text = country.PhoneCode!;
        // Setup comes through here too, with the list already closed; for a tap on a row this is
        // what closes it.
        list.Active = false;
    }

    private sealed class CodeButton(Action clicked) : Row, IClickable
    {
        public void OnClick(PointerEvent pointer)
        {
            AudioManager.I.PlayClickEffect();
            clicked();
        }

        protected override void Build()
        {
            Height = 60;
            Padding = (14, 0);
            Gap = 8;
            CatchesPointer = true;
            Surface = new WellSurface();
        }
    }

    private sealed class PhoneCodeScrollData(Country country, Action<Country> chosen) : BaseScrollData<PhoneCodeScrollItem>
    {
        public Country Country => country;

        public void Choose() => chosen(country);
    }

    private sealed class PhoneCodeScrollItem : AbstractBaseScrollItem<PhoneCodeScrollData>, IClickable
    {
        private readonly Sprite flag = new() { Width = 42, Height = 28 };
        private readonly Label name = new() { Style = Styles.Label, Grow = 1, MaxLines = 1, Ellipsis = true };
        private readonly Label code = new() { Style = Styles.Body };

        protected override void Build()
        {
            Height = 56;
            CatchesPointer = true;
            Children.Add(new Row { Inset = 0, Padding = (18, 0), Gap = 14, Children = { flag, name, code } });
        }

        /// <summary>
        /// Sets all three widgets, so nothing of a previously shown country remains when a row gets
        /// other data.
        /// </summary>
        public override void SetInfo(PhoneCodeScrollData data)
        {
            flag.PictureName = Flag.NameOf(data.Country.code);
            name.Text = CountryNames.Find(data.Country.code);
            code.Text = data.Country.PhoneCode!;
        }

        public void OnClick(PointerEvent pointer) => Data.Choose();
    }
}
