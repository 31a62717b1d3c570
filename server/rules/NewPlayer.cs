using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Makes a player's first state: the records of world/start, and what the captain sets out with.</summary>
internal sealed class NewPlayer(PlayerState player, World world, DateTimeOffset now)
{
    private const int IdsInData = 1000;

    private readonly JsonObject _outfit = world["outfit"].AsObject();

    public void Fill(int id)
    {
        player.Begin(id, now);
        player.Version = SaveSteps.Version;
        player.Account["replicator_ration_types"] = Archetypes.Items(world, ItemType.Ration);

        var character = player.Character;
        character["id"] = PlayerState.CharacterIdOf(id);
        Copy("start", replace: true);
        SetLevel();
        ChartsRecord.Put(player, Charts.For(world, player.Level));
        character[MissionRecord.List] = List("missions", "missions", mission => Missions.Start(world, mission));
        character[FactionRecord.List] = new JsonArray([.. Data("factions").Objects().Select(faction => FactionRecord.New(faction).Json)]);
        NameTokens();
        character[ShipRecord.List] = new JsonArray(ShipRecord.New(world, Archetype("ships", _outfit.Text("ship")), player.NextId(), level: 0));
        character[ShipRecord.Current] = ShipRecord.Of(player).First().Id;
        character[ShuttleAdventureRecord.List] = new JsonArray(Shuttles.Offer(player, Shuttles.Templates(world).First(), token: 0, now).Json);
        GauntletRecord.Put(player, GauntletDays.Open(world, player, now));
        character[VoyageOfferRecord.OffersKey] = VoyageRoutes.Offers(world, player);
        character["voyage_summaries"] = Data("voyages")["summaries"]!.DeepClone();
        character[ItemRecord.List] = new JsonArray([.. _outfit["items"]!.AsObject().Select(item =>
            new ItemKind(Archetype("items", item.Key)).Stack(player.NextId(), (int)item.Value!))]);
        character[CrewRecord.List] = List("crew", "crew", archetype => CrewRecord.New(world, archetype, player.NextId(), rarity: 1, level: 1));
        foreach (var (index, symbol) in _outfit["battle_stations"].Texts().Index())
            CrewRecord.Untold(player).First(member => member.Symbol == symbol).Sit(player.CharacterId, index);
        // The captain learns with one of them how it is done, and need not do the same for everybody.
        foreach (var member in CrewRecord.Untold(player).Where(member => !_outfit["unequipped"].Texts().Contains(member.Symbol)))
            member.Equipment = new JsonArray(Equipment.All(member)[0]!.DeepClone());
        player.Avatar = CrewRecord.Avatar(Archetype("crew", _outfit.Text("avatar")));
        Collections.Fill(world, character);
        Bridges.Fill(player, world);
        Buffs.FillLimits(character, world);
        BossDifficultyRecord.Fill(world, player);
        Arena.Fill(world, player, now);
        foreach (var (record, key, value) in DailyReset.Values(world, player, now))
            record[key] = value;
    }

    /// <summary>Replaces the new player's records by those of a player in the middle of the game.</summary>
    public void FillVeteran(int id)
    {
        Fill(id);
        player.SkipIds(IdsInData);
        player.IsVeteran = true;
        Copy("veteran", replace: true);
        Missions.NameCallers(player.Character, world);
        AddSettings();
        SetLevel();
        ChartsRecord.Put(player, Charts.For(world, player.Level));
        StartVeteranMissions();
        Continuum.FillVeteran(player, world, now);
        Complete(CrewRecord.List, (archetype, given) => CrewRecord.New(world, archetype, given.Int("id"), new CrewRecord(given).Rarity, new CrewRecord(given).Level));
        Complete(DisputeRecord.List, (archetype, _) => Moment.FromData(archetype, now)!.AsObject());
        Complete(FactionRecord.List, (archetype, _) => FactionRecord.New(archetype));
        NameTokens();
        Complete(ShipRecord.List, (archetype, given) => ShipRecord.New(world, archetype, given.Int("id"), new ShipRecord(given).Level));
        Complete(ItemRecord.List, (archetype, given) => new ItemKind(archetype).Stack(given.Int("id"), new ItemRecord(given).Quantity));
        foreach (var member in CrewRecord.Untold(player))
        {
            member.BaseSkills = CrewSkills.For(world, member);
            member.ShipBonus = ShipBonuses.Of(world, member);
        }
        Bridges.Fill(player, world);
        Starbases.Fill(player, world);
        Buffs.Fill(player, world);
        ObjectiveEvents.FillVeteran(player, world, now);
        foreach (var member in CrewRecord.Untold(player).Where(member => member.IsSeated))
            member.Sit(player.CharacterId, member.Station);
        Collections.Fill(world, player.Character);
        MeetCaptains();
        TakePartInEvents();
        Mail.Fill(player, world, now);
        Talks.Fill(player, world, now);
        Seasons.FillVeteran(world, player, now);
        DailyGifts.FillVeteran(world, player, now);
        Arena.FillVeteran(world, player, now);
        FirstVisits.PassOver(world, player);
    }

    /// <summary>Adds the records and values that have come to the game since the player was made, and has what he has follow the world's data.</summary>
    public void AddMissing()
    {
        UnknownRecords.Sort(player, world);
        Board();
        if (player.IsVeteran)
        {
            Copy("veteran", replace: false);
            StartVeteranMissions();
            if (!SeasonRecord.HasAny(player))
                Seasons.FillVeteran(world, player, now);
            if (!player.Hidden.ContainsKey("friends"))
                MeetFriends();
        }
        Copy("start", replace: false);
        SaveSteps.Take(player, world, now);
        // A legend has the same price for everybody.
        SpendingsRecord.Renew(player, world);
        AddSettings();
        NameTokens();
        Bridges.Fill(player, world);
        Starbases.Fill(player, world);
        Buffs.FillLimits(player.Character, world);
        Buffs.FillShips(player, world);
        BossDifficultyRecord.Fill(world, player);
        foreach (var faction in FactionRecord.Untold(player))
            faction.ShopLayout = FactionShops.LayoutOf(faction.SymbolIn(world));
        Arena.Renew(world, player, now);
        // Voyages may have got other places, and others may have come.
        player.Character[VoyageOfferRecord.OffersKey] = VoyageRoutes.Offers(world, player);
        // What somebody does at a station, and what their equipment is worth there, may have changed.
        foreach (var member in CrewRecord.Untold(player))
        {
            member.Action = CrewActions.Of(world, member.Archetype(world), member.Id);
            member.ShipBonus = ShipBonuses.Of(world, member);
        }
        Missions.NameCallers(player.Character, world);
        if (player.Character[StimPacks.Key] is JsonObject pack)
            StimPacks.Renew(pack);
        // Something may have got another use.
        foreach (var item in player.Character[ItemRecord.List].Objects().Select(item => new ItemRecord(item)))
            foreach (var (key, value) in item.Kind(world).Stack(item.Id, item.Quantity))
                item.Json[key] = value?.DeepClone();
        // A destination would make the ship set out again.
        player.Character["destination"] = new PositionRecord("", "").Json;
        // Systems may have moved, and others may have come.
        ChartsRecord.Put(player, Charts.For(world, player.Level, ChartsRecord.Of(player)));
        foreach (var mission in player.Character[MissionRecord.List].Objects().Select(mission => new MissionRecord(mission) { IsUntold = true }))
            if (Data("missions").WithId(mission.Id) is { } known)
                mission.Renew(known);
        Collections.Renew(world, player.Character);
        FirstVisits.PassOver(world, player);
    }

    /// <summary>A captain whose ship this version of the game doesn't know takes another one.</summary>
    private void Board()
    {
        var character = player.Character;
        if (!ShipRecord.Of(player).Any())
            character[ShipRecord.List]!.AsArray().Add(ShipRecord.New(world, Archetype("ships", _outfit.Text("ship")), player.NextId(), level: 0).Json);
        if (ShipRecord.Of(player).All(ship => ship.Id != character.Int(ShipRecord.Current)))
            character[ShipRecord.Current] = ShipRecord.Of(player).First().Id;
    }

    /// <summary>Adds the bounds of the level that the data says.</summary>
    private void SetLevel() => CaptainRecord.Untold(player).Level = player.Level;

    /// <summary>Those that he isn't on yet.</summary>
    private void StartVeteranMissions()
    {
        var accepted = player.Character[MissionRecord.List]!.AsArray();
        foreach (var mission in List("veteran_missions", "missions", mission => Missions.Start(world, mission)))
            if (accepted.WithId(mission!.Int("id")) is null)
                accepted.Add(mission!.DeepClone());
    }

    /// <summary>Settings are those of world/start for everybody, unless a player has one of his own.</summary>
    private void AddSettings()
    {
        var environment = player.Settings;
        foreach (var (key, value) in Data("start")["player"]!["environment"]!.AsObject().Where(setting => !environment.ContainsKey(setting.Key)))
            environment[key] = value?.DeepClone();
    }

    /// <summary>Tells which item brings a mission of which faction.</summary>
    private void NameTokens()
    {
        foreach (var charter in CharterKind.All(world))
            FactionRecord.Untold(player).First(faction => faction.Id == charter.FactionId).NameToken(charter.Id, Offers.Of(world, charter.Symbol, 1));
    }

    private void MeetFriends() => Friends.Fill(player, new Captains(world, player, now), Data("friends"),
        strangers: Data("letters")["waiting"].Objects().Select(letter => new Letter(letter)).Where(letter => letter.Reason == MailReason.FriendRequest).Select(letter => letter.From), now);

    /// <summary>Puts the other captains into the records of a player in the middle of the game.</summary>
    private void MeetCaptains()
    {
        var captains = new Captains(world, player, now);
        var fleets = new Fleets(world, player, captains);
        foreach (var group in new[] { MembershipRecord.Fleet, MembershipRecord.Squad })
        {
            var given = MembershipRecord.Of(player, group)!;
            var record = fleets.Describe(given.Id, given.Rank);
            record.Since = given.Since;
            if (given.IsLeader)
                record.LeaderKelmid = player.Kelmid;
            player.Account[group] = record.Json;
        }
        FleetGoals.FillVeteran(world, player, fleets.Count(player.FleetId), now);
        MeetFriends();
        VisitorRecord.Give(player, captains.Online.Take(1).Select(captain => new VisitorRecord(captain, player.Position)));

        PlayGauntlet();
    }

    private void PlayGauntlet()
    {
        var run = new GauntletRun(world, player, now, new(1), GauntletDays.Open(world, player, now));
        run.Fill(Data("gauntlet")["veteran"]!.AsObject());
        GauntletRecord.Put(player, run.Record);
    }

    /// <summary>Puts the player in the midst of events at all their stages.</summary>
    private void TakePartInEvents()
    {
        var captains = new Captains(world, player, now);
        var given = player.Character[EventRecord.List]!.AsArray();
        player.Character[EventRecord.List] = new JsonArray([.. given.Objects().Select(each => GameEvents.InProgress(world, captains, each, now).Json)]);
        Skirmishes.FillVeteran(world, player);
        PastEvent.Give(player, Moment.FromData(Data("pastevents"), now));
    }

    // The data says what is special about each record. The rest follows from its archetype, in the file that is called like the list.
    private void Complete(string list, Func<JsonObject, JsonObject, JsonObject> make)
    {
        var records = player.Character[list]!.AsArray();
        for (var i = 0; i < records.Count; i++)
        {
            var given = records[i]!.AsObject();
            var record = make(Archetype(list, given.Text("symbol")), given);
            foreach (var (key, value) in given.Where(member => member.Key != "symbol"))
                record[key] = value?.DeepClone();
            records[i] = record;
        }
    }

    private void Copy(string data, bool replace)
    {
        foreach (var (type, record) in Data(data).AsObject())
        {
            foreach (var (key, value) in record!.AsObject())
            {
                if (replace || !player[type].ContainsKey(key))
                    player[type][key] = Moment.FromData(value, now);
            }
        }
    }

    private JsonArray List(string symbols, string file, Func<JsonObject, JsonNode> make) =>
        new([.. _outfit[symbols].Texts().Select(symbol => make(Archetype(file, symbol)))]);

    private JsonNode Data(string file) => world[file];

    private JsonObject Archetype(string file, string symbol) =>
        world.Find(file, symbol) ?? throw new InvalidOperationException($"The world has no {symbol} among its {file}.");
}
