using System.Collections;
using codesubmodule;
using Lumo;

/// <summary>The calendar's lower part: the selected day with its stars, and either Play or a word about the solved day.</summary>
public sealed class SelectedDayPanel(Action play) : Component
{
    private const float FadeTime = 0.3f;

    private readonly CalendarButtonScript calendarObject = new();
    private readonly Shape lowerBannerImage = new(Look.Set.Glass, 46);
    private readonly BrioText lowerPartHeaderText = new(Look.Heading.At(38).In(Look.White)) { MaxLines = 1 };
    private readonly BrioText priceText = new();
    private Node solvedStarObject = null!, solvedStarObject2 = null!, _content = null!, _message = null!;
    private Routine? _change;
    private Tween? _fade;

    public readonly BrioText lowerPartInfoText = new(Look.Small.At(28).In(Look.White)) { MaxLines = 2 };

    public readonly BrioButton playButton = new(Look.Primary, play) { LineIcon = "play" };

    /// <summary>The price on Play.</summary>
    public Node coinPlayButton = null!;

    /// <summary>What that says, and so what a missed day takes, whatever has changed since.</summary>
    public int Price { get; private set; }

    protected override void OnBuild()
    {
        Node.Add(lowerBannerImage);
        Node.Add(new Node("Content", Rect.Fill)
        {
            CalendarParts.Leaf(Rect.At(52, 20, 104, 104), calendarObject),
            CalendarParts.StarHolder(Rect.At(48, 136, 54, 54), out solvedStarObject),
            CalendarParts.StarHolder(Rect.At(106, 136, 54, 54), out solvedStarObject2),
            new Node("Play", Rect.At(208, 38, 446, 120))
            {
                playButton,
                new Node("Price", Rect.Centre(0, 36, y: -62)) { new PricePill(priceText) }
                    .With(static pill => pill.Scale = new(1.3f)).Out(out coinPlayButton),
            },
            new Node("Message", Rect.At(196, 28, 464, 148))
            {
                new Node("Header", Rect.Top(58)) { lowerPartHeaderText },
                new Node("Info", Rect.Bottom(84)) { lowerPartInfoText },
            }.Out(out _message),
        }.Out(out _content));
    }

    /// <summary>Shows a day at once.</summary>
    public void Show(CalendarDay day, DailyMetaMonthClass month)
    {
        _change?.Stop();
        _fade?.Stop();
        _content.Alpha = 1;
        Fill(day, month);
    }

    /// <summary>Fades over to another day; Play does nothing until that day stands there.</summary>
    public void ChangeTo(CalendarDay day, DailyMetaMonthClass month)
    {
        _change?.Stop();
        _change = StartRoutine(Change(day, month));
    }

    private IEnumerator Change(CalendarDay day, DailyMetaMonthClass month)
    {
        _content.TakesTouches = false;
        _fade?.Stop();
        yield return _fade = _content.FadeTo(0, FadeTime);
        Fill(day, month);
        _fade = _content.FadeTo(1, FadeTime);
    }

    private void Fill(CalendarDay day, DailyMetaMonthClass month)
    {
        var solved = day.Stars == CalendarDay.Games;
        _content.TakesTouches = true;
        calendarObject.Show(day);
        lowerBannerImage.Take(solved ? Look.Set.Button : Look.Set.Glass);
        (solvedStarObject.Active, solvedStarObject2.Active) = (day.Stars > 0, solved);
        (_message.Active, playButton.Node.Active, coinPlayButton.Active) = (solved, !solved, !day.IsFree);
        playButton.text.SetText(LanguageScript.PlayText);
        Price = Math.Max(0, RemoteClasses.instance.dailyMetaParameters.price);
        priceText.SetText(BrioUtils.SeperateThausand(Price));
        lowerPartHeaderText.SetText(LanguageScript.CongratulationsText);
        lowerPartInfoText.SetText(month.monthCompleted ? LanguageScript.PreviousMonthText
            : month.monthAllGameCompleted && CalendarDay.Today.Stars == CalendarDay.Games ? LanguageScript.SeeYouTomorrowText
            : LanguageScript.MissingDayText);
    }
}
